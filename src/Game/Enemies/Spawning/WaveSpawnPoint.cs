namespace CornerOffice.Enemies;

/// <summary>Where enemies enter a room that is seen from above, and the hero too. It faces into the room.</summary>
public sealed class WaveSpawnPoint : Behaviour
{
    [Authored] private float _startSpeed = 2;

    /// <summary>Seconds for which an enemy who enters runs straight on.</summary>
    [Authored] private float _runningOutEntranceDuration = 1.3f;

    public Vector3 StartVelocity => Transform.Forward * _startSpeed;
    public float ExitDoorRunDuration => _runningOutEntranceDuration;
}
