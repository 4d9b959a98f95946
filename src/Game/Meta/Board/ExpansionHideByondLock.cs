namespace CornerOffice.Meta;

/// <summary>Covers the board from the lowest closed lock upwards.</summary>
public sealed class ExpansionHideByondLock : UIComponent
{
    /// <summary>Above what is seen beside the topmost cards.</summary>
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
        // Locks that were opened at an earlier visit leave in the first frame.
        yield return null;
        for (var y = LowestClosedLock; ; y = Mathf.Lerp(y, LowestClosedLock, Time.Delta))
        {
            RectTransform.AnchoredPosition = new(0, y);
            yield return null;
        }
    }
}
