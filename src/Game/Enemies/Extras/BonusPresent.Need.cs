namespace CornerOffice.Enemies;

/// <content>The unhurt pass a heart by. While somebody near it is badly hurt, so does everybody else, and it says for whom.</content>
public sealed partial class BonusPresent
{
    /// <summary>Whoever lacks no more than this looks unhurt on their bar.</summary>
    private const float Scratch = 0.5f;

    [Authored] private WaitSign? _keptSign;

    private readonly List<CharacterMovement> _passingBy = [];

    public bool IsOfUseTo(CharacterMovement character)
    {
        if (!_receiveHealth) return true;
        if (character.Health.MaxHealth - character.Health.CurrentHealth <= Scratch) return false;
        return character.Health.IsSeriouslyHurt || !IsKept();
    }

    private void ShowForWhomItIs()
    {
        if (_keptSign == null || !UnitManager.HasInstance) return;
        _passingBy.Clear();
        foreach (var hero in UnitManager.Instance.LivingHeroes)
            if (!NeedsIt(hero)) _passingBy.Add(hero.Movement);
        _keptSign.SetVisible(_passingBy.Count > 0 && !_isSuckingTowardsHero && IsKept(), _passingBy);
    }

    private bool IsKept()
    {
        if (!UnitManager.HasInstance) return false;
        foreach (var hero in UnitManager.Instance.LivingHeroes)
            if (NeedsIt(hero)) return true;
        return false;
    }

    private bool NeedsIt(Unit hero) =>
        hero.Health is { IsAlive: true, IsSeriouslyHurt: true } && hero.Floor == FloorHolder.StoreyAt(Transform.Position.Y);
}
