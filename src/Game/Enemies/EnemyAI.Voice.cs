namespace CornerOffice.Enemies;

/// <content>What it lets others hear.</content>
public sealed partial class EnemyAI
{
    [Authored] private EffectSoundBank? _hurtSound;
    [Authored] private EffectSoundBank? _deathSound;
    [Authored] private EffectSoundBank? _deathScream;
    [Authored] private EffectSoundBank? _panicSound;
    [Authored] private EffectSoundBank? _stopFleeingSound;

    private float _panicDelay;

    public void Hurt() => _hurtSound.Play(_unit.Position);
    public void Die() => DeathSound();
    public void DeathSound() => _deathSound.Play(_unit.Position);
    public void DeathScream() => _deathScream.Play(_unit.Position);

    /// <summary>Cries out in a moment: a crowd does not cry with one voice.</summary>
    public void Panic() => _panicDelay = 0.1f + 0.5f * Random.Value;

    /// <summary>Is relieved in a moment.</summary>
    public void StopFleeingSound() =>
        GameObject.AddComponent<DelayedTalking>().Setup(0.25f + 0.1f * Random.Value, _stopFleeingSound, movementState: null);

    private void WaitToPanic()
    {
        _panicDelay -= Time.Delta;
        if (_panicDelay <= 0 && _unit.Health.IsAlive) _panicSound.Play(_unit.Position);
    }
}
