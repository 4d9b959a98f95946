namespace CornerOffice.Flow;

/// <summary>
/// Says goodbye and closes the program. An exhibition build isn't closed: it goes back to the town or the arena, for the next visitors.
/// </summary>
public sealed class QuitScreen : Behaviour
{
    /// <summary>Seconds until the program closes.</summary>
    [Authored] private float _delay = 2;

    protected override void OnBegin()
    {
        ScreenTransitionOverlay.Instance.TryRandomTransitionFromBlack(0, null);
        if (GameSettings.AppInfo.ResetPlayersAtCityMap) PlayerManager.Instance.AddOrRemovePlayersUntilAmount(0, autoSpawnVontel: false);
    }

    protected override void OnFrame()
    {
        _delay -= Time.CappedDelta;
        if (_delay > 0) return;
        Enabled = false;
        var scenes = GameSettings.SceneLoadSettings;
        if (GameSettings.AppInfo.AllowedToQuit) Application.Quit();
        else SceneController.LoadScene(GameSettings.AppInfo.IsPvpOnlyBuild ? scenes.PvpArena : scenes.OpenWorld);
    }
}
