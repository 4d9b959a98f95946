namespace CornerOffice.Character;

/// <summary>A fall that ends astride somebody who is no ground, such as another hero, goes on past them.</summary>
public sealed class SlipOffWhenPerched : Behaviour
{
    private const float PerchedSeconds = 0.25f;
    private const float StalledFallSpeed = 1.5f;
    private const float PassingSeconds = 0.4f;
    private const float SlipSpeed = 6;

    private CharacterMovement _character = null!;
    private float _perchedTime;

    protected override void OnCreate() => _character = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        var isStalled = _character.IsPlayingJumpDownState() && _character.Torso.Velocity.Y > -StalledFallSpeed;
        _perchedTime = isStalled ? _perchedTime + Time.Delta : 0;
        if (_perchedTime < PerchedSeconds) return;

        _perchedTime = 0;
        RequireComponent<AssignCharacterLayers>().StartDodging(PassingSeconds);
        _character.AddVelocityToAllBodies(Vector3.Right * (SlipSpeed * _character.FacingDirection));
    }
}
