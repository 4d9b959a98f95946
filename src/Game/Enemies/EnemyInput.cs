namespace CornerOffice.Enemies;

/// <summary>
/// Lets an AI press a character's buttons. Other objects can force the character in a direction for a while, and a player can take over
/// the character. While a player does, the buttons of the AI are still stored, but ignored.
/// </summary>
public sealed partial class EnemyInput : CharacterInput
{
    private EnemyAI _ai = null!;
    private PlayerInput? _playerInputOverride;
    private float _forceInputTime;
    private Vector3 _forcedInputDirection;

    public override bool CanBeForced => true;

    protected override void OnCreate() => _ai = RequireComponent<EnemyAI>();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_forceInputTime > 0) GoWhereForced();
        else if (_ai.MoveOnXZPlane) ReadTopDownButtons();
        else ReadSideViewButtons();
    }

    /// <summary>Lets a player take over the character, for example through mind control.</summary>
    public void SetPlayerInputOverride(PlayerInput overridingPlayerInput) => _playerInputOverride = overridingPlayerInput;

    public void DisablePlayerInputOverride() => _playerInputOverride = null;

    public override void ForcePlayerInputXZDirection(Vector3 direction, float time) =>
        (_forcedInputDirection, _forceInputTime) = (direction, time);

    private void GoWhereForced()
    {
        primary.IsHeld = secondary.IsHeld = use.IsHeld = jump.IsHeld = submit.IsHeld = false;
        _forceInputTime -= Time.Delta;
        XZDirection = CameraNormalisedXZDirection = _forceInputTime > 0 ? _forcedInputDirection : Vector3.Zero;
    }

    private void ReadSideViewButtons()
    {
        _ai.GetInput(out var buttons);
        (up.IsHeld, down.IsHeld, left.IsHeld, right.IsHeld) = (buttons.Up, buttons.Down, buttons.Left, buttons.Right);
        Press(buttons);
    }

    private void ReadTopDownButtons()
    {
        _ai.GetXZInput(out var buttons);
        XZDirection = CameraNormalisedXZDirection = buttons.XZDirection;
        Press(buttons);
    }

    private void Press(in EnemyButtons buttons)
    {
        (primary.IsHeld, use.IsHeld, jump.IsHeld) = (buttons.Primary, buttons.Melee, buttons.Jump);
        (facingUp.IsHeld, facingDown.IsHeld) = (buttons.FacingUp, buttons.FacingDown);
    }
}
