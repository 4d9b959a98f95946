namespace CornerOffice.Enemies;

/// <summary>
/// A prop that a passive turns into a present. In the content, its <see cref="BonusPresent"/> must be disabled, and the prop must not be
/// on the Collectible layer, so that heroes can't take it yet. The passive changes both.
/// </summary>
public sealed class HospitalMeal : Behaviour
{
    /// <summary>The level that the passive needs before the meal can be eaten.</summary>
    [Authored] private int _hospitalMealLevel = 1;

    [Authored] private Material _activeMaterial = null!;

    protected override void OnBegin() => StartRoutine(UpdateWhenSomebodyPlays());

    public void UpdateHospitalMeals(bool forceActivate)
    {
        var passives = PassiveManager.Current;
        var present = RequireComponent<BonusPresent>();
        if (forceActivate || passives.HospitalMealsLevel >= _hospitalMealLevel)
        {
            present.Enabled = true;
            foreach (var model in GetComponentsInChildren<Model>()) model.SharedMaterial = _activeMaterial;
            Destroy(GetComponent<IsDebris>());
            GameObject.Layer = LayerNumbers.Collectible;
        }
        if (present.Enabled && passives.HospitalMealsIncreaseRange) present.CanIncreaseCollectionRange();
    }

    private IEnumerator UpdateWhenSomebodyPlays()
    {
        while (PlayerManager.PlayerCount == 0) yield return null;
        UpdateHospitalMeals(forceActivate: false);
    }
}
