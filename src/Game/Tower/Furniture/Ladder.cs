namespace CornerOffice.Tower;

/// <summary>A ladder that knows which rung a climber's hands should hold. Characters find it by a collider on the Ladder layer.</summary>
public sealed class Ladder : Behaviour
{
    /// <summary>The height of one section, in units.</summary>
    public float height = 4;

    /// <summary>The platform at the top of the ladder.</summary>
    public GameObject platform = null!;

    public Transform[] sides = [];

    /// <summary>The rungs, from the lowest to the highest.</summary>
    public Transform[] rungs = [];

    /// <summary>The index of the highest rung.</summary>
    public int MaxRungs => rungs.Length - 1;

    public Transform GetRung(int index) => rungs[Mathf.Clamp(index, 0, MaxRungs)];

    /// <summary>
    /// Returns the index of the next rung above a position if the direction is above 0, and otherwise of the next rung below. If there is
    /// none, returns the highest or the lowest rung.
    /// </summary>
    public int GetRungIndex(Vector3 position, int yDirection) => yDirection > 0 ? FindRungAbove(position.Y) : FindRungBelow(position.Y);

    public Transform GetNextRungTransform(Vector3 position, int yDirection) => rungs[GetRungIndex(position, yDirection)];

    /// <summary>Adds more sections on top of the ladder, and moves the platform to the new top.</summary>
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
