/*
 * Note adds what it finds to sets, so a thing met in many frames counts once. Nothing is removed,
 * so the totals span all calls. ToString reports the sizes of the sets, but lists screens by what
 * is missing.
 */
namespace CornerOffice.Playtest;

/// <summary>Counts what a soak has met. If a soak finds no failures, this shows how much it has tested.</summary>
internal sealed class Coverage
{
    private readonly HashSet<ScreenKind> _screens = [];
    private readonly HashSet<string> _scenes = [];
    private readonly HashSet<string> _bosses = [];
    private readonly HashSet<string> _states = [];
    private readonly HashSet<string> _floors = [];
    private bool _hasSeenSettings;

    public void Note(Sight now)
    {
        _screens.Add(now.Screen);
        _scenes.Add(Scenes.Active.Name);
        // The settings are found through the pause menu, not through a ScreenKind, so they need
        // their own flag, which stays true once set.
        _hasSeenSettings |= PauseMenu.IsPaused && PauseMenu.Instance.settingsMenu.IsShowing;
        foreach (var hero in PlayerManager.GetAllPlayerHeros())
        {
            if (hero.Movement.CurrentMovementState?.prefab is { } state) _states.Add(state.Name);
            if (hero.Movement.CurrentFloorHolder.OrNull()?.FloorInfo is { } floor) _floors.Add(floor.Name);
        }
        if (EnemyHealthBar.HasInstance && EnemyHealthBar.Instance.enemyHealth.OrNull() is { } boss) _bosses.Add(boss.Name);
    }

    public override string ToString()
    {
        // Strikes the screens met from all kinds: with all but Town met, only Town is listed.
        var unmet = Enum.GetValues<ScreenKind>().Except(_screens).Select(static screen => $"{screen}").ToList();
        if (!_hasSeenSettings) unmet.Add("Settings");
        return $"Met {_scenes.Count} scenes, {_floors.Count} kinds of floor, {_bosses.Count} bosses and {_states.Count} states of heroes."
            + $" Screens not met: {(unmet.Count == 0 ? "none" : string.Join(", ", unmet))}";
    }
}
