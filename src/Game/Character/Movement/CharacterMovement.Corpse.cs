namespace CornerOffice.Character;

/// <content>What becomes of it after death.</content>
public sealed partial class CharacterMovement
{
    private const float Nearby = 3;
    private const float AtRest = 0.5f;

    private float _deathTime;
    private float _lastCorpseFearTime;
    private bool _fadingCorpse;

    public float DeathTime => _deathTime;

    /// <summary>A corpse that was moved waits anew before it fades.</summary>
    public void ResetCorpseFearTime() => (_deathTime, _lastCorpseFearTime) = (Time.Now + 4, Time.Now);

    private void UpdateCorpse()
    {
        if (_health.IsAlive || _fadingCorpse || _torso.Velocity.Magnitude >= AtRest) return;

        var isHeroNear = UnitManager.HasInstance && UnitManager.Instance.IsHeroNearby(Center, Nearby);
        if (isHeroNear && Time.Now - _lastCorpseFearTime > 1.5f && PassiveManager.HasInstance && PassiveManager.Instance.ScreamingCorpses())
            Scream();
        else ConsiderFading(isHeroNear);
    }

    /// <summary>Only once.</summary>
    private void Scream()
    {
        (_lastCorpseFearTime, _deathTime) = (float.PositiveInfinity, Time.Now + 2);
        PlayMovementState(deathStateFear, true);
    }

    private void ConsiderFading(bool isHeroNear)
    {
        var age = Time.Now - _deathTime;
        if (age <= (isHeroNear ? 12 : 4) || !_characterColors.FinishedFading) return;
        _fadingCorpse = true;
        _layers.FadeOutOfExistence();
    }
}
