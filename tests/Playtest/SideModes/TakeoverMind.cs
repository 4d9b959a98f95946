/*
 * Each frame, Act picks one course: work the shop from the chair, walk to the chair, or hand over
 * to a TowerMind. Shop and chair input share the timer in Press. A Primary press also advances the
 * wanted card, whose price then helps to decide whether the hero stays seated.
 */
namespace CornerOffice.Playtest;

/// <summary>
/// The main player sits down on the shop's chair and buys fighters while there is enough cash, no rival is near, and fewer than six hired
/// fighters are left. Otherwise, the testers fight, and collect cash.
/// </summary>
internal sealed class TakeoverMind(Seat seat) : IMind
{
    private const float ThreatDistance = 3;
    private const float ChairRange = 0.5f;
    private const float SecondsBetweenPresses = 0.8f;
    private const int MaxHired = 6;

    private readonly TowerMind _fighting = new(seat);
    private readonly Walker _walker = new(seat);
    private readonly OfficeChairTrigger? _chair = Scenes.FindFirst<OfficeChairTrigger>();
    private readonly UpgradeCard[] _cards =
        Scenes.FindFirst<HostileTakeoverWaveShop>()?.GetComponentsInChildren<UpgradeCard>(includeInactive: true) ?? [];

    private int _wanted = seat.Options.Seed;
    private float _nextPress;

    private UpgradeCard Wanted => _cards.GetWrapped(_wanted);

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { } hero || _chair == null) return;
        var rivals = Array.FindAll(sight.Staff, static figure => figure.IsHostile);
        var isThreatened = rivals.Any(rival => Walker.WayTo(hero, rival.Position) < ThreatDistance);
        // Staff less rivals are the hired: with 9 in sight, 4 of them rivals, 5 are hired, so
        // another may be bought.
        var wantsToHire = seat.Leads && !isThreatened && Wanted.IsWaveAffordable && sight.Staff.Length - rivals.Length < MaxHired;

        // A seated hero must get up with Use before fighting resumes, so this case comes first.
        if (hero.SittingOnChair != null) Press(wantsToHire ? ChooseInShop() : EControl.Use);
        else if (wantsToHire) SitDown(hero, _chair);
        else if (rivals.Length > 0 || sight.PresentsFor(hero).Any()) _fighting.Act(sight with { Staff = rivals });
    }

    private EControl ChooseInShop() => EventSystem.Selected == Wanted.GameObject ? EControl.Primary : EControl.Right;

    private void SitDown(CharacterMovement hero, OfficeChairTrigger chair)
    {
        if (_walker.GoTo(hero, chair.Transform.Position + Vector3.Up, ChairRange)) Press(EControl.Use);
    }

    private void Press(EControl control)
    {
        // Early presses are dropped, not queued: after one at 10 s, the next works from 10.8 s.
        if (Time.RealNow < _nextPress) return;
        _nextPress = Time.RealNow + SecondsBetweenPresses;
        seat.Controller.Tap(control);
        // Only counts up; GetWrapped maps it onto the cards.
        if (control == EControl.Primary) _wanted++;
    }
}
