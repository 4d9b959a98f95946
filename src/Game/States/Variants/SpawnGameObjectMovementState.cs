namespace CornerOffice.States;

/// <summary>Adds an object to the scene when the state's clip sends the message <c>PerformAction</c>.</summary>
public sealed class SpawnGameObjectMovementState : SlowMovementMovementState
{
    [Template] public GameObject spawnObjectPrefab = null!;

    /// <summary>The position of the new object, relative to the torso.</summary>
    public Vector3 offset;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        var torso = character.Torso.Transform;
        var spawned = Instantiate(spawnObjectPrefab, torso.TransformPoint(offset), torso.Rotation);
        if (!spawned.TryGetComponent<SummonedAttack>(out var attack)) return;
        Log.Info($"Perform summon attack action {Name}");
        attack.Setup(character.Unit);
    }
}
