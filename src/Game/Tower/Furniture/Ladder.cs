namespace CornerOffice.Tower;

/// <summary>A ladder: tells a climber's hands which rung to hold. Characters find it by a collider on the Ladder layer.</summary>
public sealed class Ladder : Behaviour
{
    /// <summary>Of one section.</summary>
    public float height = 4;

    /// <summary>The landing at its top.</summary>
    public GameObject platform = null!;

    public Transform[] sides = [];

    /// <summary>From the lowest to the highest.</summary>
    public Transform[] rungs = [];

    /// <summary>The index of the highest rung.</summary>
    public int MaxRungs => rungs.Length - 1;

    public Transform GetRung(int index) => rungs[Mathf.Clamp(index, 0, MaxRungs)];

    /// <summary>The next rung above a point for a direction above 0, else the next below; at the ends, the last there is.</summary>
    public int GetRungIndex(Vector3 position, int yDirection) => yDirection > 0 ? FindRungAbove(position.Y) : FindRungBelow(position.Y);

    public Transform GetNextRungTransform(Vector3 position, int yDirection) => rungs[GetRungIndex(position, yDirection)];

    /// <summary>Stacks further sections on it, and lifts the landing to the new top.</summary>
    public void DuplicateUpwards(int numTimes)
    {
        sides = Stack(sides, numTimes);
        rungs = Stack(rungs, numTimes);
        platform.Transform.Position += Vector3.Up * (numTimes * height);
    }

    private int FindRungAbove(float y)
    {
        for (var i = 0; i < MaxRungs; i++)
            if (rungs[i].Position.Y > y) return i;
        return MaxRungs;
    }

    private int FindRungBelow(float y)
    {
        for (var i = MaxRungs; i > 0; i--)
            if (rungs[i].Position.Y < y) return i;
        return 0;
    }

    private Transform[] Stack(Transform[] section, int numTimes)
    {
        var all = new List<Transform>(section);
        for (var i = 1; i <= numTimes; i++)
            foreach (var part in section)
                all.Add(Instantiate(part.GameObject, part.Position + Vector3.Up * (i * height), part.Rotation, Transform).Transform);
        return [.. all];
    }
}
