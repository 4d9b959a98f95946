namespace CornerOffice.Flow;

/// <summary>
/// Decides how fast time runs. Other code can wish for a slower speed, and must take the wish back later. The slowest wish counts, in
/// whatever order the wishes came. A wish ends when its owner is destroyed, or when the scene is left.
/// </summary>
public sealed partial class TimeManager : SingletonBehaviour<TimeManager>
{
    private const float PausedBelow = 0.09f;

    /// <summary>How time changes from one speed to another.</summary>
    private enum Pace
    {
        AtOnce,
        Eased,

        /// <summary>At a steady rate, with shorter physics steps, and with the sound of <see cref="SlowMotion"/>.</summary>
        SlowMotion,
    }

    private readonly record struct Wish(Component Owner, float Scale, Pace Pace);

    private readonly List<Wish> _wishes = [];

    /// <summary>The speed that is wanted, where 1 is normal. Time may still be changing to it.</summary>
    public float TargetScale { get; private set; } = 1;

    /// <summary>The speed that was set with the debug keys, or 1.</summary>
    public float ScaleByKey
    {
        get
        {
            foreach (var wish in _wishes)
                if (wish.Owner == this) return wish.Scale;
            return 1;
        }
    }

    /// <summary>Whether time stands still or nearly so, or is about to.</summary>
    public bool IsPaused => TargetScale <= PausedBelow;

    /// <summary>Whether time is slowed, or is about to be, but fast enough to play in.</summary>
    public bool IsSlowMo => TargetScale is > 0.3f and <= 0.9f;

    public void FreezeTime(Component owner) => SnapTimeScaleTo(0, owner);
    public void UnfreezeTime(Component owner) => SnapTimeScaleTo(1, owner);

    /// <summary>Sets the speed that the owner wishes for, and changes time at once. 1 takes the wish back.</summary>
    public void SnapTimeScaleTo(float scale, Component owner) => Want(new(owner, scale, Pace.AtOnce));

    /// <summary>Sets the speed that the owner wishes for, and changes time at once. Does nothing if there is no manager.</summary>
    public static void TrySnapTimeScaleTo(float scale, Component owner)
    {
        if (HasInstance) Instance.SnapTimeScaleTo(scale, owner);
    }

    /// <summary>Sets the speed that the owner wishes for, and changes time smoothly. 1 takes the wish back.</summary>
    public void LerpTimeScaleTo(float scale, Component owner) => Want(new(owner, scale, Pace.Eased));

    public void BeginSlowMotion(Component owner) => Want(new(owner, SlowMotion.Scale, Pace.SlowMotion));
    public void EndSlowMotion(Component owner) => Want(new(owner, 1, Pace.SlowMotion));

    /// <summary>Removes all wishes, because the scene is about to change.</summary>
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
