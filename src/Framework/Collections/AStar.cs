namespace CornerOffice.Framework;

/// <summary>A node of a graph that <see cref="AStar{T}"/> can search.</summary>
public interface IAStarNode<T> where T : class
{
    IEnumerable<T> GetAStarNeighbours();

    /// <summary>Returns the record that a search writes to. It must be the same object each time.</summary>
    AStarScore<T> GetAStarScore();

    /// <summary>Returns an estimate of the cost from this node to the destination, which must not be higher than the real cost.</summary>
    float GetAStarHeuristic(T destination);

    float GetAStarTraversalCost(T neighbour);
}

/// <summary>A node's record during a search.</summary>
public sealed class AStarScore<T> where T : class
{
    /// <summary>The cost from the source to this node, plus the estimated cost from here to the destination.</summary>
    public float FScore;

    /// <summary>The cost from the source to this node.</summary>
    public float GScore;

    public T? Previous;
    public int LastSearchIndex;
}

/// <summary>Finds the cheapest path through a graph.</summary>
public static class AStar<T> where T : class, IAStarNode<T>
{
    private static int _searchIndex;

    /// <summary>Returns the nodes from source to destination, both included, or an empty list when there is no path.</summary>
    public static List<T> FindPath(T? source, T? destination)
    {
        if (source is null || destination is null) return [];
        unchecked { _searchIndex++; }
        var start = GetScore(source);
        (start.FScore, start.GScore) = (source.GetAStarHeuristic(destination), 0);

        // Each entry keeps its own score: if the search finds a better path to a node that is already queued, the order of
        // the queue must not change.
        var open = new PriorityQueue<(float score, T node)>((a, b) => a.score.CompareTo(b.score));
        open.Enqueue((start.FScore, source));
        while (open.Count > 0)
        {
            var current = open.Dequeue().node;
            if (current == destination) return GetWayTo(destination);
            foreach (var neighbour in current.GetAStarNeighbours())
            {
                var score = GetScore(neighbour);
                var cost = current.GetAStarScore().GScore + current.GetAStarTraversalCost(neighbour);
                if (!(cost < score.GScore)) continue;
                (score.GScore, score.FScore, score.Previous) = (cost, cost + neighbour.GetAStarHeuristic(destination), current);
                open.Enqueue((score.FScore, neighbour));
            }
        }
        return [];
    }

    public static bool PathExists(T? source, T? destination) => FindPath(source, destination).Count > 0;
    public static int CompareNodes(T a, T b) => a.GetAStarScore().FScore.CompareTo(b.GetAStarScore().FScore);

    /// <summary>Returns a node's record, cleared of what an earlier search wrote.</summary>
    private static AStarScore<T> GetScore(T node)
    {
        var score = node.GetAStarScore();
        if (score.LastSearchIndex == _searchIndex) return score;
        score.FScore = score.GScore = float.PositiveInfinity;
        (score.Previous, score.LastSearchIndex) = (null, _searchIndex);
        return score;
    }

    private static List<T> GetWayTo(T destination)
    {
        var way = new List<T>();
        for (var at = destination; at is not null; at = at.GetAStarScore().Previous) way.Add(at);
        way.Reverse();
        return way;
    }
}
