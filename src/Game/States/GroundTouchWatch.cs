namespace CornerOffice.States;

/// <summary>Tells a state when some limbs have touched the ground. Its trackers stay on the limbs until it is cleared.</summary>
internal sealed class GroundTouchWatch
{
    private readonly List<GroundTouchTracker> _trackers = [];

    public void Track(params ReadOnlySpan<Rigidbody> limbs)
    {
        foreach (var limb in limbs)
        {
            var tracker = limb.GameObject.AddComponent<GroundTouchTracker>();
            tracker.SetOnlyTrackingGround(onlyGround: true);
            _trackers.Add(tracker);
        }
    }

    public bool HasTouchedWithin(float seconds)
    {
        foreach (var tracker in _trackers)
            if (tracker.HasTouchedGroundMoreRecentlyThan(Time.Now - seconds)) return true;
        return false;
    }

    public void Clear()
    {
        foreach (var tracker in _trackers) EngineObject.Destroy(tracker);
        _trackers.Clear();
    }
}
