namespace CornerOffice.Flow;

/// <summary>A page of settings before the town, with a button to play.</summary>
public sealed class ResolutionSelectionScreen : Behaviour
{
    public Selectable firstSelectable = null!;

    protected override void OnBegin() => StartRoutine(Open());

    public void OnPlayPressed()
    {
        var players = PlayerManager.Instance;
        if (GameSettings.AppInfo.ArchetypesUnlocked)
        {
            players.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
            UnlockManager.UnlockEverything();
        }
        players.AddOrRemovePlayersUntilAmount(GameSettings.AppInfo.ResetPlayersAtCityMap ? 0 : 1, autoSpawnVontel: false);
        SceneController.LoadScene(GameSettings.SceneLoadSettings.OpenWorld);
    }

    private IEnumerator Open()
    {
        while (PlayerManager.Main == null) yield return null;
        UnlockManager.UnlockAllStarterArchetypes();
        PlayerUIController.AllPlayersFocus(firstSelectable);
    }
}
