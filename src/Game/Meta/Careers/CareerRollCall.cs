namespace CornerOffice.Meta;

/// <summary>Once somebody has signed, a player who does not answer gets the career on their page.</summary>
public sealed class CareerRollCall : RollCall
{
    /// <summary>Begins anew with each signature.</summary>
    private readonly Patience _patience = Patience.WithReaders();

    private int _signatures;

    protected override void OnFrame()
    {
        var signatures = CountSignatures();
        if (signatures > _signatures) _patience.Renew();
        _patience.Tend(isAnybodyWaiting: signatures > 0);
        PlayerManager.AllPlayers.FindAll(IsAbsent).ForEach(SignFor);
        _signatures = CountSignatures();
        base.OnFrame();
    }

    protected override bool IsWaitedFor(Player player) => !player.Abilities.HasArchetypeAssigned;
    protected override float SecondsUntilChosenFor(Player player) => _patience.SecondsLeftFor(player);

    private bool IsAbsent(Player player) => IsWaitedFor(player) && SecondsUntilChosenFor(player) <= 0;

    /// <summary>A cursor may rest on a career that is still locked.</summary>
    private static void SignFor(Player player)
    {
        player.NoteAbsence();
        var card = player.UIController.CurrentSelection?.GetComponent<ArchetypeCard>();
        if (card is not { isUnlocked: true }) card = Scenes.FindAll<ArchetypeCard>().First(static one => one.isUnlocked);
        player.UIController.ClickAt(card.RequireComponent<Selectable>());
    }

    private static int CountSignatures() => PlayerManager.AllPlayers.Count(static player => player.Abilities.HasArchetypeAssigned);
}
