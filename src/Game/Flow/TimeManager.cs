namespace CornerOffice.Flow;

/// <summary>
/// Decides how fast time runs. A caller who wants it slower says so, and takes that back: the slowest wish wins, whether it came
/// first or last. No wish outlives its owner or its scene.
/// </summary>
public sealed partial class TimeManager : SingletonBehaviour<TimeManager>
{
    private const float PausedBelow = 0.09f;

    /// <summary>How time gets from one speed to another.</summary>
    private enum Pace
    {
        AtOnce,
        Eased,

        /// <summary>Steadily, with physics stepped as finely as it is shown, and with the sound of <see cref="SlowMotion"/>.</summary>
        SlowMotion,
    }

    private readonly record struct Wish(Component Owner, float Scale, Pace Pace);

    private readonly List<Wish> _wishes = [];

    /// <summary>The speed that is wanted. Time may still be on its way there.</summary>
    public float TargetScale { get; private set; } = 1;

    /// <summary>What the keys for looking at the game ask for; 1 without them.</summary>
    public float ScaleByKey
    {
        get
        {
            foreach (var wish in _wishes)
                if (wish.Owner == this) return wish.Scale;
            return 1;
        }
    }

    public bool IsPaused => TargetScale <= PausedBelow;
    public bool IsSlowMo => TargetScale is > 0.3f and <= 0.9f;

    public void FreezeTime(Component owner) => SnapTimeScaleTo(0, owner);
    public void UnfreezeTime(Component owner) => SnapTimeScaleTo(1, owner);

    /// <summary>Replaces what the owner wants, which 1 takes back. Time changes at once.</summary>
    public void SnapTimeScaleTo(float scale, Component owner) => Want(new(owner, scale, Pace.AtOnce));

    /// <summary>The same, where there is a manager.</summary>
    public static void TrySnapTimeScaleTo(float scale, Component owner)
    {
        if (HasInstance) Instance.SnapTimeScaleTo(scale, owner);
    }

    /// <summary>Replaces what the owner wants, which 1 takes back. Time eases there.</summary>
    public void LerpTimeScaleTo(float scale, Component owner) => Want(new(owner, scale, Pace.Eased));

    public void BeginSlowMotion(Component owner) => Want(new(owner, SlowMotion.Scale, Pace.SlowMotion));
    public void EndSlowMotion(Component owner) => Want(new(owner, 1, Pace.SlowMotion));

    /// <summary>As a scene is left.</summary>
    public void ForgetAllWishes()
    {
        _wishes.Clear();
        _stutterTimeLeft = 0;
        GoTo(new(this, 1, Pace.AtOnce), Pace.AtOnce);
    }

    private void ForgetOwnersWhoAreGone()
    {
        if (_wishes.RemoveAll(static wish => wish.Owner == null) > 0) FollowSlowest(Pace.AtOnce);
    }

    private void Want(Wish wanted)
    {
        _wishes.RemoveAll(wish => wish.Owner == wanted.Owner);
        if (wanted.Scale < 1) _wishes.Add(wanted);
        FollowSlowest(wanted.Pace);
    }

    private void FollowSlowest(Pace pace)
    {
        var slowest = new Wish(this, 1, pace);
        foreach (var wish in _wishes)
            if (wish.Scale < slowest.Scale) slowest = wish;
        if (slowest.Scale != TargetScale) GoTo(slowest, pace);
    }
}
