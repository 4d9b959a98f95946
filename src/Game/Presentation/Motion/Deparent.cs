namespace CornerOffice.Presentation;

/// <summary>Moves its object up the tree before its first frame, where it stands.</summary>
public sealed class Deparent : Behaviour
{
    [Authored] private bool _deparentCompletely;
    [Authored] private int _deparentTimes = 1;

    protected override void OnBegin()
    {
        if (_deparentCompletely) Transform.SetParent(null);
        for (var i = 0; i < _deparentTimes && Transform.Parent != null; i++) Transform.SetParent(Transform.Parent.Parent);
    }
}
