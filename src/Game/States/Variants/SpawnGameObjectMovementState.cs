namespace CornerOffice.States;

/// <summary>Puts something into the scene when its clip calls for it.</summary>
public sealed class SpawnGameObjectMovementState : SlowMovementMovementState
{
    [Template] public GameObject spawnObjectPrefab = null!;

    /// <summary>In the torso's own axes.</summary>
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
