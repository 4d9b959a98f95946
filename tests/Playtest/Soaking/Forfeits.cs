namespace CornerOffice.Playtest;

/// <summary>
/// Notices when a hero loses health or dies because nobody is at the controls. As long as all players who still stand are gone, blows must
/// do nothing, and the game must pause.
/// </summary>
internal sealed class Forfeits(Roster roster)
{
    /// <summary>Seconds of play after which the game must have noticed that nobody touches anything.</summary>
    private const float SecondsToNotice = 6;

    private readonly HashSet<int> _watched = [];
    private float _secondsUnattended;
    private string? _harm;

    /// <summary>
    /// Whether the players need their controls. While a menu, cards or a story are open, they need none, and afterwards they get a moment
    /// to take them up again.
    /// </summary>
    public static bool IsPlaying => LevelManager.LevelIsLoaded && LevelManager.Instance is { LevelHasStarted: true, IsOver: false }
        && !PauseMenu.IsPaused && !UpgradeMenuContoller.IsOpen && !StoryMomentController.PlayingSequence;

    public void RestartClock() => _secondsUnattended = 0;

    /// <summary>Returns who was harmed; null if all is well. Called once in every frame.</summary>
    public string? FindFailure()
    {
        var isPlaying = IsPlaying && !LevelManager.Level!.playerDeathDoesntEndGame;
        _secondsUnattended = isPlaying && !roster.IsAnybodyFighting ? _secondsUnattended + Time.RealDelta : 0;
        if (isPlaying)
            foreach (var hero in PlayerManager.GetAllPlayerHeros())
                if (_watched.Add(hero.InstanceId)) hero.Unit.Health.DamagedEvent += damage => NoteHarm(hero, damage);
        return _harm;
    }

    private void NoteHarm(Hero hero, Damage damage)
    {
        if (_secondsUnattended < SecondsToNotice || damage.damageAmount <= 0 || damage.damageType == DamageType.OutOfBounds) return;
        var loss = hero.Unit.Health.IsAlive ? "lost health" : "died";
        _harm ??= $"{hero.Unit.ControllingPlayer?.Name} {loss} by {Diary.CauseOf(damage)}, although nobody who still"
            + $" stands had been at the controls for {_secondsUnattended:0} s";
    }
}
