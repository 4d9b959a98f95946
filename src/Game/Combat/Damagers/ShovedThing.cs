namespace CornerOffice.Combat;

/// <summary>On a thing that hurts whom it flies into: which hero set it moving last, with a foot, a fist or a blast.</summary>
public sealed class ShovedThing : Behaviour
{
    /// <summary>A hero who runs into a thing touches it with one foot after the other, and does not hurt themselves with it.</summary>
    private const float TouchSeconds = 0.5f;

    /// <summary>So long a shove carries it across a floor, past friends whom no blow of that hero hurts either.</summary>
    private const float FlightSeconds = 2;

    private Unit? _pusher;
    private float _lastPushTime = float.NegativeInfinity;
    private float _lastTouchTime = float.NegativeInfinity;

    public Unit? Pusher => _pusher.OrNull();

    /// <summary>For a blast. Most bodies hurt nobody, and need not know.</summary>
    public static void TellPusher(Rigidbody body, Unit? pusher)
    {
        if (body.TryGetComponent<ShovedThing>(out var thing)) thing.ReceivePush(pusher);
    }

    public void ReceiveTouch(Unit? unit)
    {
        if (ReceivePush(unit)) _lastTouchTime = Time.Now;
    }

    /// <summary>Whether somebody has it at their own feet.</summary>
    public bool IsTouchedBy(Unit? unit) => unit != null && unit == Pusher && Time.Now - _lastTouchTime <= TouchSeconds;

    /// <summary>Whether a friend sent it their way.</summary>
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
