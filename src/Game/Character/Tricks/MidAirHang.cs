namespace CornerOffice.Character;

/// <summary>Hangs a character by the chest from a point in the air, for some seconds.</summary>
internal static class MidAirHang
{
    /// <summary>The height above the floor, in levels that are seen from above.</summary>
    public const float Height = 2.6f;

    private const float TurnDegreesPerSecond = 290;

    /// <summary>A hanging character plays its state again each time that one of these fractions of the time is left.</summary>
    private static readonly float[] _replayShares = [0.66f, 0.4f, 0.2f];

    /// <summary>
    /// Hangs a character at a point, facing opposite to <paramref name="direction"/>. <paramref name="release"/> is called at the end,
    /// unless the character was destroyed before.
    /// </summary>
    public static IEnumerator Run(
        CharacterMovement character, Vector3 point, Vector3 direction, float time, CharacterMovementState? state,
        Action<CharacterMovement> release)
    {
        yield return Wait.EndOfFrame;
        if (character == null) yield break;
        character.ForceFacingDirection(-direction);
        var joint = Hang(character, point);
        var hook = joint.ConnectedBody!.Transform;
        var facing = Quaternion.LookRotation(-direction);

        var replays = 0;
        for (var left = time; left > 0; left -= Time.Delta)
        {
            if (replays < _replayShares.Length && left <= time * _replayShares[replays])
            {
                replays++;
                PlayIfAlive(character, state);
            }
            if (replays == 0) hook.Rotation = Quaternion.RotateTowards(hook.Rotation, facing, TurnDegreesPerSecond * Time.Delta);
            yield return null;

            // The joint and its hook were destroyed together with the character.
            if (character == null) yield break;
        }
        EngineObject.Destroy(joint);
        EngineObject.Destroy(hook.GameObject);
        release(character);
    }

    public static void PlayIfAlive(CharacterMovement character, CharacterMovementState? state)
    {
        if (state != null && character.Health.IsAlive) character.PlayMovementState(state, forceInterrupt: true);
    }

    private static ConfigurableJoint Hang(CharacterMovement character, Vector3 point)
    {
        var hook = new GameObject("Hook");
        hook.Transform.SetParent(character.Transform);
        hook.Transform.SetPositionAndRotation(point, character.Spine2.Rotation);
        var hookBody = hook.AddComponent<Rigidbody>();
        hookBody.IsKinematic = true;

        var joint = character.Spine2.GameObject.AddComponent<ConfigurableJoint>();
        joint.XDrive = joint.YDrive = joint.ZDrive = new(character.Torso.Mass * 200 + 90, 20);
        joint.AngularXDrive = joint.AngularYZDrive = new(200, 10);
        joint.ConnectedBody = hookBody;
        joint.Anchor = new(0, 0.1f, 0.1f);
        joint.ConnectedAnchor = new(0, 0, 0.01f);
        return joint;
    }
}
