/*
 * Drives both hands towards a point before the chest until they nearly meet, and then sets off the
 * clap's effects. PerformAction starts the striking through the base class, which from then on
 * calls Strike in each step. Strike pushes the hands, and on contact calls Clap, throws the hands
 * apart and either winds up again or finishes.
 */
namespace CornerOffice.States;

/// <summary>Claps so hard that others feel it.</summary>
public sealed class HandClapMovementState : StrikingMovementState
{
    private const float TouchDistance = 0.3f;

    public float clapForce = 12;
    public float bounceForce = 2;
    public Explosion? explosionPrefab;
    public DirectionalBlast? directionalBlastPrefab;
    public BlackHoleSuction? blackHolePrefab;
    /// <summary>
    /// Counts down on this instance: 2 winds up again after the first clap and finishes with the
    /// second.
    /// </summary>
    public int clapCount = 1;
    public float clapDistance = 1.1f;
    public EffectSoundBank? clapSound;

    /// <summary>Comes when it claps.</summary>
    public EnemyWaveInfo? callWaveInfo;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        base.PerformAction(character, physics, data);
        // Comes with the clip's call, before the hands have met, and again at a further call.
        if (callWaveInfo != null && EnemyWaveSpawner.HasInstance) EnemyWaveSpawner.Instance.SpawnGuarenteedEnemies(callWaveInfo);
    }

    protected override void Strike(CharacterMovement character, CharacterPhysics physics, float time)
    {
        var ahead = character.Torso.Transform.Forward.WithY(0).Normalized;
        var clapPoint = character.Torso.WorldCenterOfMass + ahead * clapDistance;
        var leftWay = character.LeftHandEnd.Position.To(clapPoint);
        var rightWay = character.RightHandEnd.Position.To(clapPoint);
        // Scaled by the step, so a hand gains clapForce in speed per second whatever the step
        // length.
        PushHands(character, leftWay.Normalized * (clapForce * Time.Delta), rightWay.Normalized * (clapForce * Time.Delta));
        if (Vector3.Distance(character.LeftHandEnd.Position, character.RightHandEnd.Position) >= TouchDistance) return;

        Clap(character, ahead);
        // Both ways are left unnormalized: a hand 0.4 from the clap point bounces off at 0.8 with
        // a bounceForce of 2.
        PushHands(character, leftWay * -bounceForce, rightWay * -bounceForce);
        // The new braking period counts from now: a clap at 0.6 s with a slowForTime of 0.1 brakes
        // the torso until 0.7 s.
        if (--clapCount > 0) WindUpAgain(physics, time);
        else if (exitStateImmediately) character.ExitState();
        else IsStriking = false;
    }

    private void Clap(CharacterMovement character, Vector3 ahead)
    {
        Log.Info("CLAP!", this);
        clapSound.Play(character.Torso.WorldCenterOfMass);
        // Stops the horizontal drift but keeps rising or falling.
        character.Torso.Velocity = new(0, character.Torso.Velocity.Y, 0);

        var hands = character.BetweenHandsPosition;
        // WithY replaces the height, so the effects appear near height 0 however high the hands
        // are.
        EffectsController.CreateWhiteRing(hands.WithY(0.05f), Vector3.Up);
        if (explosionPrefab != null) EffectsController.SpawnExplosion(explosionPrefab, hands.WithY(0.05f), character);
        if (directionalBlastPrefab != null)
            EffectsController.MakeDirectionalBlast(directionalBlastPrefab, hands.WithY(0.05f), character.XZFacingDirection);
        if (blackHolePrefab != null) Instantiate(blackHolePrefab, hands.WithY(0.9f), Quaternion.LookRotation(ahead, Vector3.Up)).character = character;
    }

    private static void PushHands(CharacterMovement character, Vector3 left, Vector3 right)
    {
        // The point lies on the torso and not on the hands, so the push can turn the arms as well
        // as move them.
        var point = character.Torso.Transform.TransformPoint(new(0, 0.3f, 0));
        character.LeftHand.AddForceAtPosition(left, point, ForceMode.VelocityChange);
        character.RightHand.AddForceAtPosition(right, point, ForceMode.VelocityChange);
    }
}
