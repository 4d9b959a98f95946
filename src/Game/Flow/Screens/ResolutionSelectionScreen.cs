namespace CornerOffice.Flow;

/// <summary>
/// A page of the exhibition build, which is made for fairs. Before visitors play, the exhibitor chooses the resolution here. The button
/// unlocks everything and leads to the town.
/// </summary>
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
