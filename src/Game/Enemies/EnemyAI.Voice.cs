namespace CornerOffice.Enemies;

/// <content>The sounds that the character makes.</content>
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

    /// <summary>Plays the panic sound after a short random time, so that a crowd doesn't scream all at once.</summary>
    public void Panic() => _panicDelay = 0.1f + 0.5f * Random.Value;

    /// <summary>Plays a sound of relief after a moment.</summary>
    public void StopFleeingSound() =>
        GameObject.AddComponent<DelayedTalking>().Setup(0.25f + 0.1f * Random.Value, _stopFleeingSound, movementState: null);

    private void WaitToPanic()
    {
        _panicDelay -= Time.Delta;
        if (_panicDelay <= 0 && _unit.Health.IsAlive) _panicSound.Play(_unit.Position);
    }
}
