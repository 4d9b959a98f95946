namespace CornerOffice.Combat;

/// <summary>A blow on the ground that makes all enemies on the attacker's storey fall.</summary>
public sealed class EarthquakeCollisionTriggerer : GroundShaker
{
    private const float TimeBetweenEarthquakes = 0.6f;

    [PerRun] private static float _lastEarthquakeTime = float.NegativeInfinity;

    protected override float Life => 0.6f;

    protected override void OnContactBegin(Contact contact)
    {
        if (Time.Now - _lastEarthquakeTime <= TimeBetweenEarthquakes || contact.OtherBody != null) return;
        if (contact.Other.GameObject.Layer is not (LayerNumbers.Ground or LayerNumbers.OneWayPlatform)) return;
        if (contact.Points[0].Normal.Y <= 0.5f) return;

        _lastEarthquakeTime = Time.Now;
        CameraShake.TryShakeY(duration: 0.8f, strengthM: 1.5f, speedM: 1);
        TimeManager.TryStutter();
        foreach (var enemy in UnitManager.Instance.GetAllEnemiesOnFloor(Unit, true))
            Throw(enemy, contact.Points[0].Point, 0, Vector3.Up * 2.6f, enemy.Faction == FactionType.Hero ? 1.2f : 3);
        FlingLooseBodies(0, new(10, 2, 6), 4);
    }
}
