namespace CornerOffice.States;

/// <summary>Silences the abilities of all heroes while the targeted hero stays in range. Other targets lose health instead.</summary>
public sealed class BlockActivePassivesMovementState : SlowMovementMovementState
{
    /// <summary>The fraction of a silence after which it is renewed.</summary>
    private const float RenewalShare = 0.66f;

    /// <summary>The length of one silence in seconds.</summary>
    public float clearTime = 1;

    public float range = 8;

    /// <summary>The state that the target plays.</summary>
    public CharacterMovementState? causeState;

    public DamageData neutralDamage = null!;
    public EffectSoundBank? castSound;

    private float _clearCounter;
    private bool _isClearing;
    private Unit? _targettingUnit;
    private ArcLine? _line;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (character.AI?.TargetUnit is not { } target)
        {
            character.ExitState();
            return;
        }
        (_targettingUnit, _isClearing) = (target, true);
        _line = EffectsController.CreateArcLineConnection(character.Head.Transform, target.Movement.Head.Transform);
        Upset(target);
        castSound.Play(character.Position);
        if (target.Hero != null) Silence(target);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (!_isClearing) return;
        if (_targettingUnit == null)
        {
            character.ExitState();
            return;
        }
        _clearCounter += Time.Delta;
        if (_clearCounter < clearTime * RenewalShare) return;
        _clearCounter -= clearTime * RenewalShare;

        if (MathUtils.DistanceXZ(character.Unit.HeadPosition, _targettingUnit.HeadPosition) >= range) character.ExitState();
        else if (_targettingUnit.Hero != null) Silence(_targettingUnit);
        else WearDown(character, _targettingUnit);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        Abandon(character);
        base.ExitState(character, input, physics, time);
    }

    public override void Abandon(CharacterMovement character)
    {
        if (_line != null) Destroy(_line.GameObject);
    }

    private void WearDown(CharacterMovement character, Unit target)
    {
        target.Health.TakeDamage(new(character.Unit, neutralDamage.baseDamage, neutralDamage.damageType, neutralDamage));
        if (target.Health.IsAlive) Upset(target);
        else character.ExitState();
    }

    private void Upset(Unit target)
    {
        if (causeState != null) target.Movement.PlayMovementState(causeState, forceInterrupt: true);
    }

    private void Silence(Unit hero)
    {
        if (ActivePassiveManager.HasInstance) ActivePassiveManager.Instance.SetHeroSilenced(silence: true, hero, clearTime);
    }
}
