namespace CornerOffice.Abilities;

/// <summary>The passives of a character. A passive that was gained several times is listed several times.</summary>
public abstract class CharacterAbilities : Behaviour
{
    public List<PassiveData> Passives { get; private set; } = [];

    public virtual CharacterMovementState? GetNextMove() => null;

    public virtual void InitialiseWithPassives(List<PassiveData> initialPassives) => Passives = [.. initialPassives];

    /// <summary>Gives a player a passive, which takes effect at once. If the player has no hero, it affects the next one.</summary>
    public virtual void AddPassive(PassiveData passiveToAdd, Player player)
    {
        Passives.Add(passiveToAdd);
        var manager = PassiveManager.Current;
        manager.UpdatePassiveStats(passiveToAdd, player.Details.PlayerIndex);
        if (player.VontelHero is not { } hero) return;

        ApplyToBody(passiveToAdd, hero);
        manager.CalculateHeroMaxHealth(showDamageNumbers: true);
        manager.SetComboEfficiency(hero);
        manager.CalculateMaxAmmo(hero);
        manager.CheckRunAnimation(hero);
    }

    public virtual bool HasPassive(PassiveData passive) => Passives.Contains(passive);

    protected static void ApplyToBody(PassiveData passive, Hero hero)
    {
        hero.Unit.Health.ExtraHealth += passive.increaseMaxHealth;
        if (passive.bigHead) hero.Movement.MakeHeadBig();
    }
}
