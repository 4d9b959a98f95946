namespace CornerOffice.Meta;

/// <summary>Whoever has chosen a career while others still look may choose again. Anybody else takes the party to town.</summary>
public sealed class CareerWayBack : Behaviour, IPointerClickHandler
{
    [Authored] private NextSceneButton _wayToTown = null!;

    public void OnPointerClick(PointerEvent pointer) => EndJobHunt();

    public void GoBack()
    {
        var hasTakenBack = false;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.Input.PressGamepadBackOrKeyboardEscape() || FindChosenCard(player) is not { } card) continue;
            card.TakeBackFrom(player);
            hasTakenBack = true;
        }
        if (hasTakenBack) return;
        EndJobHunt();
        _wayToTown.MouseSubmit();
    }

    /// <summary>The players are hired already: a look at the town must not send them through the interview again.</summary>
    private static void EndJobHunt()
    {
        GameSaveDataController.GetLevelData(LevelManager.Level)?.SetLevelHasBeenVisited();
        GameSaveDataController.TrySave();
    }

    private static ArchetypeCard? FindChosenCard(Player player) =>
        player.Abilities.HasArchetypeAssigned ? player.UIController.CurrentSelection?.GetComponent<ArchetypeCard>() : null;
}
