/*
 * Answers each button query from the player in _playerInputOverride if there is one, and otherwise
 * from the base class, whose button states OnFrame fills from the AI. The field is read again in
 * each call, so setting or clearing the override takes effect at the next query, even in the
 * middle of a frame. The two sources aren't mixed within an answer: a button that the AI holds
 * doesn't count while a player is in control. XZDirection isn't redirected here and is still
 * written by OnFrame.
 */
namespace CornerOffice.Enemies;

/// <content>Returns the buttons of the player who has taken over the character, or else those of the AI.</content>
public sealed partial class EnemyInput
{
    /// <summary>
    /// Asks the player's object for the combined answer, so that a rule of its own about directions
    /// is kept.
    /// </summary>
    public override bool HoldingAnyDirection() =>
        _playerInputOverride is { } player ? player.HoldingAnyDirection() : base.HoldingAnyDirection();
    /// <summary>
    /// Without a player, the four direction buttons change only in ReadSideViewButtons, because an
    /// AI that is seen from above steers through XZDirection.
    /// </summary>
    public override bool HoldingLeft() => _playerInputOverride is { } player ? player.HoldingLeft() : base.HoldingLeft();
    public override bool HoldingRight() => _playerInputOverride is { } player ? player.HoldingRight() : base.HoldingRight();
    public override bool HoldingLeftOrRight() =>
        _playerInputOverride is { } player ? player.HoldingLeftOrRight() : base.HoldingLeftOrRight();
    public override bool HoldingUp() => _playerInputOverride is { } player ? player.HoldingUp() : base.HoldingUp();
    public override bool HoldingDown() => _playerInputOverride is { } player ? player.HoldingDown() : base.HoldingDown();
    public override bool HoldingFacingUp() => _playerInputOverride is { } player ? player.HoldingFacingUp() : base.HoldingFacingUp();
    public override bool HoldingFacingDown() => _playerInputOverride is { } player ? player.HoldingFacingDown() : base.HoldingFacingDown();

    /// <summary>
    /// Returns whether the AI holds the primary button. If a player has taken over the character, it returns whether the player has
    /// pressed the secondary button in this frame. So moves that last while the primary button is held end as soon as they can.
    /// </summary>
    public override bool HoldingPrimary() => _playerInputOverride is { } player ? player.PressSecondary() : base.HoldingPrimary();

    /// <summary>
    /// An AI has no secondary button: Press doesn't write it, and GoWhereForced only releases it.
    /// </summary>
    public override bool HoldingSecondary() => _playerInputOverride is { } player ? player.HoldingSecondary() : base.HoldingSecondary();
    /// <summary>
    /// For an AI, this is the Melee button, which Press stores as use.
    /// </summary>
    public override bool HoldingUse() => _playerInputOverride is { } player ? player.HoldingUse() : base.HoldingUse();
    public override bool HoldingJump() => _playerInputOverride is { } player ? player.HoldingJump() : base.HoldingJump();

    /// <summary>
    /// The AI supplies only held states, so EnemyInput itself doesn't set a press or a release.
    /// </summary>
    public override bool PressLeft() => _playerInputOverride is { } player ? player.PressLeft() : base.PressLeft();
    public override bool PressRight() => _playerInputOverride is { } player ? player.PressRight() : base.PressRight();
    public override bool PressUp() => _playerInputOverride is { } player ? player.PressUp() : base.PressUp();
    public override bool PressDown() => _playerInputOverride is { } player ? player.PressDown() : base.PressDown();
    public override bool PressPrimary() => _playerInputOverride is { } player ? player.PressPrimary() : base.PressPrimary();
    /// <summary>
    /// While a player is in control, one press of the secondary button makes both this and
    /// HoldingPrimary true.
    /// </summary>
    public override bool PressSecondary() => _playerInputOverride is { } player ? player.PressSecondary() : base.PressSecondary();
    public override bool PressUse() => _playerInputOverride is { } player ? player.PressUse() : base.PressUse();
    public override bool PressJump() => _playerInputOverride is { } player ? player.PressJump() : base.PressJump();

    public override bool ReleaseSecondary() => _playerInputOverride is { } player ? player.ReleaseSecondary() : base.ReleaseSecondary();
    public override bool ReleaseUse() => _playerInputOverride is { } player ? player.ReleaseUse() : base.ReleaseUse();

    /// <summary>
    /// The queries for the physics step go to their counterparts in the player's object, not to the
    /// queries for a frame.
    /// </summary>
    public override bool PressPrimaryFixedUpdate() =>
        _playerInputOverride is { } player ? player.PressPrimaryFixedUpdate() : base.PressPrimaryFixedUpdate();
    public override bool PressSecondaryFixedUpdate() =>
        _playerInputOverride is { } player ? player.PressSecondaryFixedUpdate() : base.PressSecondaryFixedUpdate();
    public override bool PressUseFixedUpdate() =>
        _playerInputOverride is { } player ? player.PressUseFixedUpdate() : base.PressUseFixedUpdate();
    public override bool PressJumpFixedUpdate() =>
        _playerInputOverride is { } player ? player.PressJumpFixedUpdate() : base.PressJumpFixedUpdate();
}
