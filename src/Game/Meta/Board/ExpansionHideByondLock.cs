namespace CornerOffice.Meta;

/// <summary>Covers the board above the lowest lock that is still closed.</summary>
public sealed class ExpansionHideByondLock : UIComponent
{
    /// <summary>The height of the cover's lower edge when all locks are open. It is above everything on the board.</summary>
    private const float AboveEverything = 1500;

    [Authored] private Transform _locksHolder = null!;

    private ExpansionScreenLock[] _locks = [];

    private float LowestClosedLock
    {
        get
        {
            var lowest = AboveEverything;
            foreach (var screenLock in _locks)
                if (screenLock.GameObject.ActiveInHierarchy) lowest = MathF.Min(lowest, screenLock.Transform.LocalPosition.Y);
            return lowest;
        }
    }

    protected override void OnBegin() => StartRoutine(FollowLocks());

    private IEnumerator FollowLocks()
    {
        _locks = [.. _locksHolder.GetComponentsInChildren<ExpansionScreenLock>()];
        // Locks that were opened at an earlier visit are switched off in the first frame.
        yield return null;
        for (var y = LowestClosedLock; ; y = Mathf.Lerp(y, LowestClosedLock, Time.Delta))
        {
            RectTransform.AnchoredPosition = new(0, y);
            yield return null;
        }
    }
}
