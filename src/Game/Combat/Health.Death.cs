namespace CornerOffice.Combat;

/// <content>Dying, and what is done about it around the body.</content>
public sealed partial class Health
{
    private const float AtRest = 0.33f;

    private float _deathTime = float.NegativeInfinity;

    /// <summary>Before the body dies.</summary>
    public event Action? UnitDiedEvent;

    /// <summary>The corpse is being thrown about and stays.</summary>
    public bool HasBecomeDebris { get; set; }

    /// <summary>Soon after it came to rest; later when it is still kicked about, but not for ever.</summary>
    private bool IsDueToDisappear
    {
        get
        {
            if (HasBecomeDebris) return false;
            var age = Time.Now - _deathTime;
            var torso = _character.Torso;
            return age > 26 || (age > 16 && Time.Now - _lastDamageTime > 4)
                || (age > 10 && torso.UseGravity && torso.Velocity.Magnitude < AtRest);
        }
    }

    public bool WasRecentlyAlive(float timeAgo) => IsAlive || Time.Now - _deathTime < timeAgo;

    private void Die(Damage damage)
    {
        _health = 0;
        _deathTime = Time.Now;
        GameObject.Tag = "Untagged";
        UnitDiedEvent?.Invoke();
        _character.Die(damage);
        if (UnitManager.HasInstance) LeaveTheLiving();
    }

    private void LeaveTheLiving()
    {
        UnitManager.Instance.RemoveUnit(Unit);
        if (Unit.RegisterToLevel) UnitManager.Instance.AddCorpse(Unit);
    }
}
