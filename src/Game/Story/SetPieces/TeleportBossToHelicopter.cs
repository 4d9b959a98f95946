namespace CornerOffice.Story;

/// <summary>
/// Makes the helicopter bring the boss of the last floor back whenever he has left the screen, for example by falling off the roof, or
/// has come to rest on a lower floor.
/// </summary>
public sealed class TeleportBossToHelicopter : Behaviour
{
    private const float FirstCheckSeconds = 0.1f;
    private const float CheckIntervalSeconds = 0.15f;
    private const float RestAfterFlightSeconds = 2;
    private const float Margin = 3;
    private const float RestingSpeed = 1;

    private CharacterMovement _boss = null!;
    private bool _heroHasReachedBoss;
    private float _untilCheck = FirstCheckSeconds;

    /// <summary>
    /// Whether a hero has reached the last floor. A hero who is still in the elevator doesn't count, because the camera has yet to come
    /// up.
    /// </summary>
    private static bool IsHeroOnVictoryFloor => UnitManager.Instance.LivingHeroes.Exists(
        static hero => hero.Movement is { IsInAnElevator: false, HighestReachedFloor.FloorInfo.isVictoryFloor: true });

    /// <summary>Whether the boss is off the screen, and farther than the margin from its edge.</summary>
    private bool IsOffScreen => !CameraManager.Instance.IsOnScreen(_boss.Position, Margin, Margin);

    private bool RestsOnLowerFloor => LevelGenerator.HasInstance && _boss.Position.Y < LevelGenerator.Instance.TopFloor?.Bottom
        && MathF.Abs(_boss.Torso.Velocity.Y) < RestingSpeed;

    protected override void OnCreate() => _boss = RequireComponent<CharacterMovement>();

    protected override void OnFrame()
    {
        if (!BossHelicopter.HasInstance) return;
        _heroHasReachedBoss = _heroHasReachedBoss || IsHeroOnVictoryFloor;
        if (!_heroHasReachedBoss) return;
        _untilCheck -= Time.Delta;
        if (_untilCheck > 0) return;
        _untilCheck += CheckIntervalSeconds;
        if (!_boss.Health.IsAlive) Enabled = false;
        else if (IsOffScreen || RestsOnLowerFloor) CallHelicopter();
    }

    private void CallHelicopter()
    {
        Log.Info($"Teleport to helicopter {Name}");
        _boss.Health.RemoveEmbeddedObjects();
        BossHelicopter.Instance.TeleportToHelicopter(_boss);
        _untilCheck += RestAfterFlightSeconds;
    }
}
