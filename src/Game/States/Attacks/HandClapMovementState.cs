namespace CornerOffice.States;

/// <summary>
/// A state in which the character claps its hands. The blast that throws opponents nearby doesn't come from this class, but from the clip's
/// message <c>CauseThunderClap</c>.
/// </summary>
public sealed class HandClapMovementState : RepeatedBlowMovementState
{
    private const float Together = 0.3f;

    /// <summary>The acceleration that pulls the hands together.</summary>
    public float clapForce = 12;

    /// <summary>How strongly the hands bounce apart after a clap.</summary>
    public float bounceForce = 2;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    public Explosion? explosionPrefab;

    /// <summary>Has no effect: the blast is requested, but never created.</summary>
    public DirectionalBlast? directionalBlastPrefab;
    public BlackHoleSuction? blackHolePrefab;
    public int clapCount = 1;

    /// <summary>How far in front of the body the hands meet.</summary>
    public float clapDistance = 1.1f;

    public EffectSoundBank? clapSound;

    /// <summary>The staff that the clap calls in.</summary>
    public EnemyWaveInfo? callWaveInfo;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        base.PerformAction(character, physics, data);
        if (callWaveInfo != null && EnemyWaveSpawner.HasInstance) EnemyWaveSpawner.Instance.SpawnGuarenteedEnemies(callWaveInfo);
    }

    protected override void Strike(CharacterMovement character, CharacterPhysics physics, float time)
    {
        var ahead = character.Torso.Transform.Forward.WithY(0).Normalized;
        var meeting = character.Torso.WorldCenterOfMass + ahead * clapDistance;
        var leftWay = meeting - character.LeftHandEnd.Position;
        var rightWay = meeting - character.RightHandEnd.Position;
        PushHands(character, leftWay.Normalized * (clapForce * Time.Delta), rightWay.Normalized * (clapForce * Time.Delta));
        if (Vector3.Distance(character.LeftHandEnd.Position, character.RightHandEnd.Position) >= Together) return;

        Log.Info("CLAP!", this);
        clapSound.Play(character.Torso.WorldCenterOfMass);
        StopSideways(character.Torso);
        PushHands(character, leftWay * -bounceForce, rightWay * -bounceForce);
        MakeClap(character, ahead);
        if (--clapCount > 0) WindUpAgain(physics, time);
        else if (exitStateImmediately) character.ExitState();
        else IsStriking = false;
    }

    private static void PushHands(CharacterMovement character, Vector3 left, Vector3 right)
    {
        var chest = character.Torso.Transform.TransformPoint(new(0, 0.3f));
        character.LeftHand.AddForceAtPosition(left, chest, ForceMode.VelocityChange);
        character.RightHand.AddForceAtPosition(right, chest, ForceMode.VelocityChange);
    }

    private void MakeClap(CharacterMovement character, Vector3 ahead)
    {
        var hands = character.BetweenHandsPosition;
        var ground = hands.WithY(0.05f);
        MakeRing(ground);
        if (explosionPrefab != null) EffectsController.SpawnExplosion(explosionPrefab, ground, character);
        if (directionalBlastPrefab != null)
            EffectsController.MakeDirectionalBlast(character, directionalBlastPrefab, ground, character.XZFacingDirection);
        if (blackHolePrefab != null) Instantiate(blackHolePrefab, hands.WithY(0.9f), Quaternion.LookRotation(ahead)).character = character;
    }
}
