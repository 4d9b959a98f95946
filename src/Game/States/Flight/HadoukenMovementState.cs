/*
 * Aims, charges and fires a single beam. RunState fixes the direction early, waits for the release
 * and plays the clip that suits the slant. The beam itself is only created in PerformAction, which
 * uses the stored direction, and ExitState lets go of it.
 */
namespace CornerOffice.States;

/// <summary>
/// Charges a beam while the secondary button is held, and fires it when the button is released. The direction is the one that the player
/// held in the first 0.1 s.
/// </summary>
public sealed class HadoukenMovementState : SlowMovementMovementState
{
    private const float AimSeconds = 0.1f;
    private const float Slant = 0.1f;

    public string fireAnimationName = "";
    public string fireUpAnimationName = "";
    public string fireDownAnimationName = "";
    public float minTime = 0.3f;
    public EffectSoundBank? fireSound;
    [Template] public Kamemeya? kameyameyaPrefab;

    private bool _hasFired;
    private Vector3 _firingDirection;
    private Kamemeya? _kameyameya;

    protected override IEnumerable<string> ClipNames =>
        [fullBodyAnimationState, fireAnimationName, fireUpAnimationName, fireDownAnimationName];

    /// <summary>
    /// The direction has length 1. Facing right and holding only up gives (0.5, 1), so Y is about
    /// 0.89 and the upward clip is chosen. With no button held Y is 0, which gives the level clip.
    /// </summary>
    private string FiringClip => _firingDirection.Y switch
    {
        > Slant => fireUpAnimationName,
        < -Slant => fireDownAnimationName,
        _ => fireAnimationName,
    };

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (_hasFired) return;
        var aimer = SpecialAbilities.FindAimer(character);
        if (time < AimSeconds) Aim(character, aimer);
        // A release before minTime isn't lost: the button is read again on each step, so the shot
        // follows as soon as minTime has passed.
        if (time <= minTime || aimer.HoldingSecondary()) return;
        _hasFired = true;
        physics.animator.Play(FiringClip);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (kameyameyaPrefab == null) return;
        var chest = character.Torso.Transform.TransformPoint(new(0, 0.3f));
        _kameyameya = Instantiate(kameyameyaPrefab, (chest + 0.1f * _firingDirection).WithZ(0), Quaternion.Identity);
        _kameyameya.Setup(character, _firingDirection);
        fireSound.Play(character.Position);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        // There is no beam if the state ends before PerformAction has run.
        if (_kameyameya != null) _kameyameya.ReleaseJoints();
    }

    private void Aim(CharacterMovement character, CharacterInput input)
    {
        // The half step forward keeps the aim from being zero when nothing is held, or when
        // opposite buttons cancel out. It is smaller than a full step, so the player can still
        // turn around: facing right and holding left gives 0.5 - 1 = -0.5.
        var aim = Vector3.Right * (0.5f * character.FacingDirection);
        if (input.HoldingUp()) aim += Vector3.Up;
        if (input.HoldingDown()) aim += Vector3.Down;
        if (input.HoldingRight()) aim += Vector3.Right;
        if (input.HoldingLeft()) aim += Vector3.Left;
        _firingDirection = aim.Normalized;
        character.ForceFacingDirection(Mathf.SideOf(aim.X));
    }
}
