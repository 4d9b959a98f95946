namespace CornerOffice.Playtest;

/// <summary>Counts which moves and passives are offered and owned, and credits each hit on the staff to a move.</summary>
internal sealed class Tally
{
    /// <summary>
    /// The name for damage that cannot be credited to a move: falls, gas, staff who hit each other, and hits by a hero whose move is
    /// unknown.
    /// </summary>
    public const string Surroundings = "(surroundings)";

    private readonly HashSet<Component> _seen = [];
    private readonly Dictionary<Player, MoveTracker> _trackers = [];

    public Dictionary<string, Use> Uses { get; } = [];

    /// <summary>Updates the counts. Called once in every frame of a level.</summary>
    public void Note()
    {
        foreach (var player in PlayerManager.AllPlayers) TrackerOf(player).Follow();
        if (Time.Frame % Eyes.FramesBetweenSearches != 0) return;
        foreach (var unit in Scenes.FindAll<Unit>().Where(static unit => unit.Faction != FactionType.Hero).Where(_seen.Add))
            unit.Health.DamagedEvent += damage => NoteHit(unit.Health, damage);
        if (UpgradeMenuContoller.IsOpen) NoteOffers();
        foreach (var player in PlayerManager.AllPlayers)
        {
            foreach (var move in TrackerOf(player).HeldNames) UseOf(move).IsHeld = true;
            foreach (var passive in player.Abilities.Passives) UseOf(passive.Name, isPassive: true).IsHeld = true;
        }
    }

    private void NoteOffers()
    {
        foreach (var card in UpgradeManager.Instance.Cards.Where(_seen.Add))
            if (card is PassiveCard passive) UseOf(passive.passiveCardstats.Name, isPassive: true).Offers++;
            else if (card is UpgradeCard { moveSet: { } move }) UseOf(move.Name).Offers++;
    }

    /// <summary>Credits a move with the health that a hit took. A hit that kills counts only for the health that was left.</summary>
    private void NoteHit(Health victim, Damage damage)
    {
        var loss = MathF.Min(damage.damageAmount, victim.CurrentHealth + damage.damageAmount);
        if (loss <= 0) return;
        var tracker = damage.owner.OrNull()?.ControllingPlayer is { } player ? TrackerOf(player) : null;
        var use = UseOf(tracker?.FindCause(damage) ?? Surroundings);
        use.Damage += loss;
        if (!victim.IsAlive) use.LastBlows++;
        List<string> held = [.. tracker?.HeldNames ?? []];
        foreach (var move in held) UseOf(move).EvenShare += loss / held.Count;
    }

    private MoveTracker TrackerOf(Player player) => _trackers.GetValueOrDefault(player) ?? (_trackers[player] = new(player));

    private Use UseOf(string name, bool isPassive = false) =>
        Uses.GetValueOrDefault(name) ?? (Uses[name] = new() { IsPassive = isPassive });
}
