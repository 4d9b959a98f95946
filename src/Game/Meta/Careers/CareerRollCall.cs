namespace CornerOffice.Meta;

/// <summary>The countdown of the career page. A player who takes too long gets the career that their cursor is on.</summary>
public sealed class CareerRollCall : RollCall
{
    protected override bool HasToChoose(Player player) => !player.Abilities.HasArchetypeAssigned;

    /// <summary>
    /// Chooses the career under the player's cursor. If that career is locked, or the cursor is on none, chooses the first unlocked one.
    /// </summary>
    protected override void ChooseFor(Player player)
    {
        var card = player.UIController.CurrentSelection?.GetComponent<ArchetypeCard>();
        if (card is not { isUnlocked: true }) card = Scenes.FindAll<ArchetypeCard>().First(static one => one.isUnlocked);
        player.UIController.ClickAt(card.RequireComponent<Selectable>());
    }
}
