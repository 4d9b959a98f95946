namespace CornerOffice.Framework;

/// <summary>A place of a graph through which ways can be searched.</summary>
public interface IAStarNode<T> where T : class
{
    IEnumerable<T> GetAStarNeighbours();

    /// <summary>The node's own record, the same each time.</summary>
    AStarScore<T> GetAStarScore();

    /// <summary>The least that the way from here may cost.</summary>
    float GetAStarHeuristic(T destination);

    float GetAStarTraversalCost(T neighbour);
}

/// <summary>What a search notes on a node.</summary>
public sealed class AStarScore<T> where T : class
{
    /// <summary>The cost so far and the estimate of the rest.</summary>
    public float FScore;

    /// <summary>The cost so far.</summary>
    public float GScore;

    public T? Previous;
    public int LastSearchIndex;
}

/// <summary>Finds the cheapest way through a graph.</summary>
public static class AStar<T> where T : class, IAStarNode<T>
{
    private static int _searchIndex;

    /// <summary>The nodes from source to destination, both included; empty when there is no way.</summary>
    public static List<T> FindPath(T? source, T? destination)
    {
        if (source is null || destination is null) return [];
        unchecked { _searchIndex++; }
        var start = GetScore(source);
        (start.FScore, start.GScore) = (source.GetAStarHeuristic(destination), 0);

        // The score stands beside the node: a better way found meanwhile must not disturb the order of the queue.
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

    /// <summary>A node's record, without what an earlier search left in it.</summary>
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
