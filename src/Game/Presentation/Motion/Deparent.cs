namespace CornerOffice.Presentation;

/// <summary>Moves its object to a higher parent before its first frame. Its position in the world stays the same.</summary>
public sealed class Deparent : Behaviour
{
    [Authored] private bool _deparentCompletely;

    /// <summary>How many levels the object moves up.</summary>
    [Authored] private int _deparentTimes = 1;

    protected override void OnBegin()
    {
        if (_deparentCompletely) Transform.SetParent(null);
        for (var i = 0; i < _deparentTimes && Transform.Parent != null; i++) Transform.SetParent(Transform.Parent.Parent);
    }
}
