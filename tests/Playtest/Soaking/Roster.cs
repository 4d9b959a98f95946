namespace CornerOffice.Playtest;

/// <summary>
/// Lets the guests of a <see cref="Visit"/> leave their controls and come back at random. Mostly at least one of them stays. Some leave for
/// good, some take their pad along, and some leave in the middle of a fight, or just when the screen changes.
/// </summary>
internal sealed class Roster(Guest[] guests, System.Random dice)
{
    private const float LongestStay = 60;
    private const float LongestAbsence = 100;
    private const float LongestTimeWithoutAnybody = 40;
    private const float ChanceThatAllLeave = 0.4f;
    private const float ChanceToLeaveAtChange = 0.15f;
    private const float ChanceToLeaveFightPerSecond = 0.15f;
    private const float ChanceToUnplug = 0.3f;

    /// <summary>The visits in which nobody leaves, so that four guests at a time are tested, too.</summary>
    private readonly bool _isSteady = dice.Next(3) == 0;

    /// <summary>The real time at which each guest leaves or comes back.</summary>
    private readonly float[] _changeTimes = [.. guests.Select(_ => Time.RealNow + LongestStay * dice.NextSingle())];

    public bool IsAnybodyThere => Present.Any();
    public bool IsAnybodyGone => Array.Exists(guests, static guest => guest.IsGone);
    public bool IsMainPlayerGone => Array.Exists(guests, static guest => guest.IsGone && guest.Player == PlayerManager.Main);

    /// <summary>The players who are there and have a living hero.</summary>
    public IEnumerable<Player> Fighters => Present.Select(static guest => guest.Player!).Where(static player => player.HasLivingHero);

    public bool IsAnybodyFighting => Fighters.Any();

    /// <summary>Whether a player who is there has a cursor that works.</summary>
    public bool HasAnybodyCursor => Present.Any(static guest => guest.HasCursor);

    /// <summary>The number of players who are there.</summary>
    public int Count => Present.Count();

    /// <summary>
    /// The player who works the menus that all players share: the first of those who are there and have a cursor that works. If nobody has
    /// one, the first of those who are there.
    /// </summary>
    public Player? Leader => Present.FirstOrDefault(static guest => guest.HasCursor)?.Player ?? Present.FirstOrDefault()?.Player;

    private IEnumerable<Guest> Present => guests.Where(static guest => guest is { Player: not null, IsGone: false });

    /// <summary>Lets guests leave and come back. Called once in every frame.</summary>
    /// <param name="hasChanged">Whether another screen has just appeared.</param>
    public void Update(bool hasChanged)
    {
        if (_isSteady) return;
        foreach (var (index, guest) in guests.Index())
        {
            if (guest.Player is null && !guest.IsGone) continue;
            var leavesAtOnce = !guest.IsGone && dice.NextSingle() < FindTemptation(guest.Player!, hasChanged);
            if (Time.RealNow < _changeTimes[index] && !leavesAtOnce) continue;
            if (guest.IsGone) guest.ComeBack();
            else if (Count > 1 || dice.NextSingle() < ChanceThatAllLeave) guest.Leave(unplugs: dice.NextSingle() < ChanceToUnplug);
            _changeTimes[index] = Time.RealNow + (guest.IsGone ? ChooseAbsence() : LongestStay * dice.NextSingle());
        }
    }

    /// <summary>
    /// Makes sure that somebody can go on. If all who are there have fallen, one of them takes the controls of a friend who has left.
    /// Nobody else comes or leaves.
    /// </summary>
    public void KeepSomebodyThere()
    {
        if (!IsAnybodyThere) guests.Where(static guest => guest.Player is not null).MinBy(_ => dice.Next())?.ComeBack();
        else if (!IsAnybodyFighting) Array.Find(guests, static guest => guest is { IsGone: true, Player.HasLivingHero: true })?.ComeBack();
    }

    public void CallEverybodyBack()
    {
        foreach (var guest in guests) guest.ComeBack();
    }

    /// <summary>Returns who is gone, and for how long.</summary>
    public override string ToString()
    {
        var gone = guests.Where(static guest => guest is { Player: not null, IsGone: true })
            .Select(static guest => $"{guest.Player!.Name} left {guest.SecondsGone:0} s ago").ToList();
        return gone.Count == 0 ? "everybody is there" : string.Join(", ", gone);
    }

    /// <summary>Returns the chance that a player leaves in this very frame.</summary>
    private static float FindTemptation(Player player, bool hasScreenChanged)
    {
        if (hasScreenChanged) return ChanceToLeaveAtChange;
        var isFighting = player is { HasLivingHero: true, VontelHero.Unit.Health.WasJustHit: true };
        return isFighting ? ChanceToLeaveFightPerSecond * Time.RealDelta : 0;
    }

    private float ChooseAbsence() => dice.Next(4) switch
    {
        _ when !IsAnybodyThere => LongestTimeWithoutAnybody * dice.NextSingle(),
        0 => 10 * dice.NextSingle(),
        1 or 2 => LongestAbsence * dice.NextSingle(),
        _ => float.PositiveInfinity,
    };
}
