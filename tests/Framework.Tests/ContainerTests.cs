/*
 * Checks the framework's containers and its A* search, by comparing them with fixed results or
 * with a slower computation that is easy to verify. The container tests fill a collection, take
 * elements out again and look at the order and the counts after that, so the steps within a test
 * build on each other. The path test uses Place as its graph node. It runs small graphs with known
 * answers first, and then random graphs whose cheapest cost CheapestCost works out independently.
 */
namespace CornerOffice.Framework.Tests;

public sealed class ContainerTests
{
    [Fact]
    public void BuffersAndQueuesKeepTheirOrder()
    {
        var ring = new RingBuffer<char>(3);
        foreach (var letter in "ab") ring.Push(letter);
        Assert.Equal(('b', 'a', 2), (ring.Peek(), ring.PeekBottom(), ring.Count));
        // The ring holds three elements, so pushing c and d after a and b drops a. Enumeration
        // goes from the newest to the oldest, which gives "dcb".
        foreach (var letter in "cd") ring.Push(letter);
        Assert.Equal("dcb", string.Concat(ring));
        // An index beyond one end goes on from the other end.
        Assert.Equal(('b', 'd', 'b', false), (ring.PeekBottom(), ring[3], ring[-1], ring.Contains('a')));

        var queue = new DoubleEndedQueue<int> { 1, 2 };
        queue.PushBack(3);
        Assert.Equal("Double-ended Queue (3): 2 1 3 ", queue.ToString());
        Assert.Equal((2, 3), (queue.PopFront(), queue.PopBack()));

        // The samples come at 0, 0.5 and 1. When the last one arrives, the first is a full 1 old
        // and is dropped, so 1 and 2 remain.
        var samples = new RecentSampleBuffer<int>(1);
        for (var i = 0; i < 3; i++) samples.Update(i, i * 0.5f);
        Assert.Equal([1, 2], samples);
    }

    [Fact]
    public void APriorityQueueReturnsTheSmallestFirst()
    {
        // 101 is prime, so the values repeat only after 101 steps: i and i + 101 give the same
        // number. The 200 numbers thus contain 99 duplicates, which both collections must keep.
        var numbers = Enumerable.Range(0, 200).Select(i => i * 37 % 101).ToArray();
        var heap = new PriorityQueue<int>();
        var sorted = new SortedList<int>((a, b) => b.CompareTo(a));
        foreach (var number in numbers)
        {
            heap.Enqueue(number);
            sorted.Add(number);
        }
        // One Dequeue runs for each number, so the heap is empty afterwards. The exception
        // expected below depends on that.
        Assert.Equal(numbers.Order(), numbers.Select(_ => heap.Dequeue()).ToArray());
        Assert.Equal(numbers.OrderDescending(), sorted);
        Assert.Throws<ArgumentOutOfRangeException>(() => heap.Dequeue());
    }

    [Fact]
    public void DictionariesCreateAndRemoveTheirLists()
    {
        var lists = new ListDictionary<string, int>();
        lists.Add("k", 1);
        lists.Add("k", 1);
        // The operands run from left to right. The first Remove takes just one of the two equal
        // entries, the second takes the last one, and the third finds nothing. With its last entry
        // the key itself goes, which the next line checks.
        Assert.True(lists.Remove("k", 1) && lists.GetCount("k") == 1 && lists.Remove("k", 1) && !lists.Remove("k", 1));
        Assert.Equal((0, null), (lists.Count, lists.GetList("k")));

        var auto = new AutoDictionary<string, List<int>>();
        // Reading a missing key creates a list and stores it. If the list were only returned, the
        // 5 would be lost.
        auto["k"].Add(5);
        Assert.Equal([5], auto["k"]);
        // The pair holds another list with the same content. Lists are equal only if they are the
        // same object, so nothing may be removed.
        Assert.False(auto.Remove(new KeyValuePair<string, List<int>>("k", [5])));

        // Sorting puts the last letter of the list first, and letters that aren't in the list at the end.
        Assert.Equal("zyxw", string.Concat("xwzy".Order(new ExplicitOrderComparer<char>(['x', 'y', 'z']))));
    }

    [Fact]
    public void InstancesAreFoundByTypeAndInterface()
    {
        var (b, c) = (new B(), new C());
        var classes = new TypeInstanceCollection<A> { b, c };
        // With true, subtypes count, too.
        Assert.Equal((1, 2, 1, 0),
            (classes.GetCount<B>(false), classes.GetCount<B>(true), classes.GetCount<C>(true), classes.GetCount<A>(false)));
        Assert.True(classes.Remove(b) && !classes.Remove(b) && !classes.HasAnyInstances<B>(false));
        Assert.Same(c, classes.GetFirstInstance<B>(true));

        var interfaces = new TypeInstanceCollection<I> { c };
        // The only element counts as an I and as a J.
        Assert.Equal((2, 1), (interfaces.GetCount<I>(true), interfaces.GetInstances<J>(false).Count));
        Assert.True(interfaces.Remove(c) && interfaces.GetCount<I>(true) == 0);
    }

    [Fact]
    public void TreesStayBalancedAndSearchable()
    {
        var tree = new BinaryTree<int>();
        // The values fill the tree level by level: 1 at the root, 2 and 3 below it, 4 and 5 below
        // 2.
        tree.AddRange([1, 2, 3, 4, 5]);
        Assert.Equal([1, 2, 4, 5, 3], tree.GetValuesDepthFirst());
        Assert.Equal([4, 2, 5, 1, 3], tree.GetValuesInOrder());
        Assert.StartsWith("Tree: (5)\nNode: 1 - L: 2 - R: 3\nNode: 2", tree.ToString());
        // Node 2 has two children. The value 4 moves up into its place and 5 stays below, so the
        // left child of the root has exactly one child for the next removal.
        Assert.True(tree.Remove(2));
        Assert.Equal([1, 4, 3, 5], tree.GetValuesBreadthFirst());
        Assert.Throws<ArgumentNullException>("node", () => tree.RemoveNode(null!));

        // Removing a node that has one child keeps the node object, and gives it the child's value.
        var node = tree.Root!.LeftChild!;
        Assert.True(tree.RemoveNode(node));
        Assert.Same(node, tree.Root.LeftChild);
        Assert.Equal((5, true), (node.Value, node.IsLeaf));

        var search = new BinarySearchTree<int>();
        // An equal value goes to the left: the second 5 passes the root on its left side and ends
        // up to the right of 3.
        search.AddRange([5, 3, 5]);
        Assert.True(search.IsValidTree && search.Find(3)!.RightChild!.Value == 5);

        var flat = new AVLTree<int>();
        flat.AddRange(Enumerable.Range(1, 7));
        Assert.Equal([4, 2, 6, 1, 3, 5, 7], flat.GetValuesBreadthFirst());
        // 83 is prime, so each value from 0 to 82 occurs three or four times. Removal among
        // duplicates is therefore tested as well.
        var values = Enumerable.Range(0, 300).Select(i => i * 71 % 83).ToList();
        flat.Clear();
        flat.AddRange(values);
        while (values.Count > 0)
        {
            // The index jumps around as the list shrinks, for example 997 % 300 = 97 and then 997
            // % 299 = 100. Odd indices remove by node and even ones by value. Balance and content
            // are checked after every removal, since a wrong rotation might be hidden by later
            // ones.
            var index = 997 % values.Count;
            if (index % 2 == 0) Assert.True(flat.Remove(values[index]));
            else Assert.True(flat.RemoveNode(flat.FindAllBreathFirst(values[index])[^1]));
            values.RemoveAt(index);
            Assert.True(flat.CheckValidity());
            Assert.Equal(values.Order(), flat);
        }
    }

    [Fact]
    public void TheCheapestPathWinsEvenIfADearerOneIsReachedFirst()
    {
        var nodes = Enumerable.Range(0, 4).Select(i => new Place(i)).ToArray();
        // The direct way costs 10 and reaches the destination first. The detour costs 1 + 1 = 2
        // and must replace it.
        nodes[0].Ways = [(nodes[3], 10), (nodes[1], 1)];
        nodes[1].Ways = [(nodes[3], 1)];
        // The search runs twice because the places keep their score objects. What the first search
        // left in them must not disturb the second.
        for (var i = 0; i < 2; i++) Assert.Equal([nodes[0], nodes[1], nodes[3]], AStar<Place>.FindPath(nodes[0], nodes[3]));
        Assert.False(AStar<Place>.PathExists(nodes[0], nodes[2]));
        Assert.Equal([nodes[2]], AStar<Place>.FindPath(nodes[2], nodes[2]));

        // A step whose cost is NaN cannot be taken. If it could, the search might repeat it forever, since the total cost would never
        // rise.
        nodes[1].Ways = [(nodes[0], float.NaN)];
        Assert.Equal([nodes[0], nodes[3]], AStar<Place>.FindPath(nodes[0], nodes[3]));

        using var stage = new Stage();
        for (var round = 0; round < 200; round++)
        {
            var graph = Enumerable.Range(0, 12).Select(i => new Place(i)).ToArray();
            // A random way may lead back to its own place, and two ways may lead to the same place
            // at different costs.
            foreach (var place in graph) place.Ways = Enumerable.Range(0, 4)
                .Select(_ => (graph.ChooseRandom(), (float)Random.Range(1, 20))).ToArray();
            var way = AStar<Place>.FindPath(graph[0], graph[11]);
            Assert.Equal(CheapestCost(graph), way.Count == 0 ? float.PositiveInfinity : graph[11].GetAStarScore().GScore);
        }
    }

    /// <summary>
    /// Tries every way once per round, with as many rounds as there are places. A cheapest path
    /// among 12 places has at most 11 steps, so 12 rounds are enough. Places that can't be reached
    /// stay at infinity.
    /// </summary>
    private static float CheapestCost(Place[] graph)
    {
        var costs = graph.Select(place => place == graph[0] ? 0 : float.PositiveInfinity).ToArray();
        foreach (var _ in graph)
            foreach (var place in graph)
                foreach (var (to, cost) in place.Ways) costs[to.Number] = MathF.Min(costs[to.Number], costs[place.Number] + cost);
        return costs[^1];
    }

    private class A;
    private class B : A;
    private sealed class C : B, J;
    private interface I;
    private interface J : I;

    private sealed class Place(int number) : IAStarNode<Place>
    {
        private readonly AStarScore<Place> _score = new();

        public int Number => number;
        public (Place to, float cost)[] Ways = [];
        public IEnumerable<Place> GetAStarNeighbours() => Ways.Select(way => way.to);
        public AStarScore<Place> GetAStarScore() => _score;
        /// <summary>
        /// An estimate of zero can't exceed the real cost, so the search is guided by the cost so
        /// far alone.
        /// </summary>
        public float GetAStarHeuristic(Place destination) => 0;
        /// <summary>
        /// If several ways lead to the neighbour, the cheapest counts, as in CheapestCost. Min
        /// throws if there is none, so this may only be asked for real neighbours.
        /// </summary>
        public float GetAStarTraversalCost(Place neighbour) => Ways.Where(way => way.to == neighbour).Min(way => way.cost);
    }
}
