namespace CornerOffice.Enemies;

/// <summary>A place where enemies and heroes enter a room that is seen from above. It faces into the room.</summary>
public sealed class WaveSpawnPoint : Behaviour
{
    [Authored] private float _startSpeed = 2;

    /// <summary>Seconds for which an enemy or a hero runs straight on after entering.</summary>
    [Authored] private float _runningOutEntranceDuration = 1.3f;

    public Vector3 StartVelocity => Transform.Forward * _startSpeed;
    public float ExitDoorRunDuration => _runningOutEntranceDuration;
}
