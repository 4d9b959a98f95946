namespace CornerOffice.Units;

/// <summary>
/// Knows whether a player is there. All code that waits for a player, or that could cost a player something while they are gone, asks
/// here. Only the player's own touch ends an absence. Seconds in which the player's controls do nothing don't count, and afterwards the
/// player has a few seconds to take hold of them again.
/// </summary>
public sealed class Attendance(Player player)
{
    /// <summary>
    /// Seconds that players have to take hold of their controls after a pause, cards, a story or a ride. In a fight, a player who has
    /// touched nothing for as long has probably put the controls down.
    /// </summary>
    public const float SecondsToTakeHold = 4;

    /// <summary>
    /// Seconds without a touch after which a player counts as away. While a level is played, even a player who only stands and thinks
    /// touches something sooner.
    /// </summary>
    private const float SecondsUntilAway = 30;

    /// <summary>
    /// Seconds without a touch after which a player whose pad was disconnected counts as away. A message names the player's keys, so a
    /// player who stays uses them, or another pad, within that time.
    /// </summary>
    private const float SecondsUntilAwayWithoutPad = 5;

    /// <summary>
    /// Seconds in which somebody who only stood and read, or waited for the end of a stun, touches something when their hero is attacked.
    /// </summary>
    private const float SecondsToReact = 1.5f;

    /// <summary>
    /// Seconds after a menu in which somebody may still press the keys that work it. A friend may do that with the keys of this player.
    /// </summary>
    private const float SecondsToLetMenuGo = 1;

    private float _secondsAtLiveControls;
    private float _secondsUnderAttack;
    private bool _isUnderAttack;
    private float _menuIsLetGoAt;
    private float _lastTouchAt = float.NegativeInfinity;

    /// <summary>
    /// Whether the player is away: after a long time without a touch, or once the player has kept the others waiting for too long.
    /// Meanwhile the others take this player's hero along, and the camera need not show it.
    /// </summary>
    public bool IsAway { get; private set; }

    /// <summary>Whether the player's pad was disconnected, and the player has touched nothing since.</summary>
    public bool HasLostControls => player.Input.HasLostPad && _lastTouchAt <= player.Input.LostPadAt;

    /// <summary>
    /// Seconds without a touch in which the player could have played, or could have made a choice for which others waited.
    /// </summary>
    public float SecondsWithoutTouch { get; private set; }

    /// <summary>Whether the player has had time to take hold of the controls since these last did nothing.</summary>
    public bool HasHadTime => _secondsAtLiveControls >= SecondsToTakeHold;

    /// <summary>
    /// Whether the player's hero is attacked while nobody is at the controls, and nobody has reacted. See <see cref="TryWardOffHarm"/>.
    /// </summary>
    public bool IsAbandonedInFight => _isUnderAttack && (IsAway || _secondsUnderAttack >= SecondsToReact);

    /// <summary>
    /// Whether the player has left the hero to itself, or does nothing while it is attacked. Blows do nothing to such a hero, so it must
    /// not fight on by itself. Otherwise, players could win without being there.
    /// </summary>
    public bool IsHeroAbandoned => IsAway || _isUnderAttack;

    /// <summary>Whether a story or a menu stops the game, so that no player can play.</summary>
    public static bool IsPlayHeld => (StoryMomentController.PlayingSequence && PlayerManager.Main is { Input.InputPaused: true })
        || (TimeManager.HasInstance && TimeManager.Instance.IsPaused)
        || (LevelManager.HasInstance && !LevelManager.Instance.LevelHasStarted);

    /// <summary>
    /// Whether the hero can't be attacked or hurt, because its player is away. This applies only while others play on, or while the game
    /// calls the player back after a friend has fallen. It never applies in a brawl. So nobody gets through a run, or wins a brawl, by
    /// touching nothing.
    /// </summary>
    public bool IsSpared => IsAway && !LevelManager.FriendlyFire
        && (LevelManager.IsCallingAbsent || PlayerManager.AllPlayers.Exists(static one => one.HasLivingHero && !one.IsAway));

    /// <summary>Whether a player whose hero still stands has touched the controls within the last few seconds.</summary>
    private static bool IsAnybodyAtControls =>
        PlayerManager.AllPlayers.Exists(static one => one.HasLivingHero && one.Attendance.IsAtControls);

    /// <summary>
    /// Whether the player has touched the controls within the last few seconds. Here, the seconds of a pause count: after a short one, the
    /// player's hands are still on the controls. After a long one, they may be anywhere.
    /// </summary>
    private bool IsAtControls => !IsAway && Time.RealNow - _lastTouchAt < SecondsToTakeHold;

    private bool CanPlay => !IsPlayHeld && player.HasLivingHero && !player.VontelHero!.Movement.IsInAnElevator;

    /// <summary>Whether the hero could react at once if the player pressed something.</summary>
    private bool CanHeroAct => player.VontelHero!.Movement is var hero && !hero.IsStunned && hero.CanBeInterruptedWithMove();

    /// <summary>Notes that the player touches the controls now, and so is there.</summary>
    public void NoteTouch()
    {
        (SecondsWithoutTouch, _secondsUnderAttack) = (0, 0);
        (_isUnderAttack, IsAway) = (false, false);
        _lastTouchAt = Time.RealNow;
    }

    /// <summary>Notes that the player is away. Only a touch ends that.</summary>
    public void NoteAbsence() => IsAway = true;

    /// <summary>
    /// Returns whether harm must spare the player's hero, because no player who still stands is at the controls. The level could be lost
    /// otherwise before these players count as away. Unless somebody reacts, the game pauses a moment later. Must be called whenever harm
    /// meets the hero.
    /// </summary>
    public bool TryWardOffHarm()
    {
        if (!LevelManager.CanBeLost || IsAnybodyAtControls) return false;
        _isUnderAttack = true;
        return true;
    }

    /// <summary>Counts the player's seconds. Called in every frame.</summary>
    public void Tend()
    {
        var page = PauseMenu.IsPaused ? null : RollCall.FindFor(player);
        var canPlay = CanPlay;
        if (IsPlayHeld || player.Input.ControlSet[EControl.Pause].IsHeld) _menuIsLetGoAt = Time.RealNow + SecondsToLetMenuGo;
        if (IsTouching(page)) NoteTouch();
        else if (page != null && player.Input.IsMouseUsedForUI) SecondsWithoutTouch = 0;
        else if (canPlay || page is { IsAnybodyWaiting: true }) SecondsWithoutTouch += Time.RealDelta;
        if (canPlay) CountPlay();
        else (_secondsAtLiveControls, _secondsUnderAttack, _isUnderAttack) = (0, 0, false);
    }

    private void CountPlay()
    {
        _secondsAtLiveControls += Time.RealDelta;
        if (_isUnderAttack && IsAnybodyAtControls) (_isUnderAttack, _secondsUnderAttack) = (false, 0);
        else if (_isUnderAttack && CanHeroAct) _secondsUnderAttack += Time.RealDelta;
        var given = player.Input.HasLostPad ? SecondsUntilAwayWithoutPad : SecondsUntilAway;
        if (HasHadTime && SecondsWithoutTouch >= given) NoteAbsence();
    }

    /// <summary>
    /// Returns whether the player touches their own controls. While several play, a friend may use this player's keys in a menu that
    /// anybody can close. So these keys show nobody there, and just after it, only those count that a menu doesn't need. The mouse counts
    /// only at an upgrade desk. With cards, it shows that somebody still reads them, but a friend may be choosing for this player.
    /// </summary>
    /// <param name="page">The page on which the player has a choice of their own, if any.</param>
    private bool IsTouching(RollCall? page)
    {
        if (page != null) return player.Input.IsTouchedForUI;
        // If only this player's hero still stands, a fallen friend may be using the mouse, and the keys that end a pause.
        if (!PauseMenu.IsPaused && ShopManager.IsAtDesk(player) && !LevelManager.Instance.IsLeftToAbsent)
            return player.Input.IsTouchedForUI || player.Input.IsMouseUsedForUI;
        var canOnlyBeOwn = Time.RealNow >= _menuIsLetGoAt || PlayerManager.PlayerCount == 1 || player.Input.HasUsedOwnPad;
        return canOnlyBeOwn ? player.Input.IsTouched : !IsPlayHeld && player.Input.IsSteering;
    }
}
