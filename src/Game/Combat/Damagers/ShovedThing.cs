namespace CornerOffice.Combat;

/// <summary>Remembers which hero last set a thing moving, with a foot, a fist or an explosion.</summary>
public sealed class ShovedThing : Behaviour
{
    /// <summary>
    /// Seconds after a touch in which the thing does not hurt the hero who touched it. Otherwise a hero who runs into a thing would push
    /// it with one foot, and be hurt when it hits the other.
    /// </summary>
    private const float TouchSeconds = 0.5f;

    /// <summary>Seconds in which a thing that was pushed does not hurt the hero's friends, just as the hero's attacks don't.</summary>
    private const float FlightSeconds = 2;

    private Unit? _pusher;
    private float _lastPushTime = float.NegativeInfinity;
    private float _lastTouchTime = float.NegativeInfinity;

    public Unit? Pusher => _pusher.OrNull();

    /// <summary>
    /// Notes who pushed a body without touching it, such as with an explosion. Does nothing if the body can't hurt anybody.
    /// </summary>
    public static void TellPusher(Rigidbody body, Unit? pusher)
    {
        if (body.TryGetComponent<ShovedThing>(out var thing)) thing.ReceivePush(pusher);
    }

    public void ReceiveTouch(Unit? unit)
    {
        if (ReceivePush(unit)) _lastTouchTime = Time.Now;
    }

    /// <summary>Returns whether a unit is the hero who last pushed the thing, and has just touched it.</summary>
    public bool IsTouchedBy(Unit? unit) => unit != null && unit == Pusher && Time.Now - _lastTouchTime <= TouchSeconds;

    /// <summary>Returns whether the thing does not hurt a unit, because a friend has pushed it.</summary>
    public bool SparesFriend(Unit? unit)
    {
        if (unit == null || LevelManager.FriendlyFire || Time.Now - _lastPushTime > FlightSeconds) return false;
        return Pusher is { } pusher && pusher != unit && pusher.Faction == unit.Faction;
    }

    private bool ReceivePush(Unit? unit)
    {
        if (unit is not { Hero: not null }) return false;
        (_pusher, _lastPushTime) = (unit, Time.Now);
        return true;
    }
}
