namespace CornerOffice.Character;

/// <summary>Lets a character slip off another one that can't be stood on, such as a hero.</summary>
public sealed class SlipOffWhenPerched : Behaviour
{
    /// <summary>
    /// Seconds near one height after which the character counts as stuck. In a free jump, nobody stays near one height for so long.
    /// </summary>
    private const float PerchedSeconds = 0.5f;

    private const float PerchedRange = 0.25f;

    /// <summary>Seconds for which the character passes through others while slipping off.</summary>
    private const float PassingSeconds = 0.4f;
    private const float SlipSpeed = 6;

    private CharacterMovement _character = null!;
    private float _perchedTime;
    private float _perchedHeight;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        var height = _character.Position.Y;
        var isAirborne = _character.IsJumpingUp() || _character.IsPlayingJumpDownState();
        if (isAirborne && MathF.Abs(height - _perchedHeight) < PerchedRange) _perchedTime += Time.Delta;
        else (_perchedTime, _perchedHeight) = (0, height);
        if (_perchedTime < PerchedSeconds) return;

        _perchedTime = 0;
        RequireComponent<AssignCharacterLayers>().StartDodging(PassingSeconds);
        _character.AddVelocityToAllBodies(Vector3.Right * (SlipSpeed * _character.FacingDirection));
    }
}
