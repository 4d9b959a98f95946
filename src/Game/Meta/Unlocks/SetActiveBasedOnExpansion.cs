namespace CornerOffice.Meta;

/// <summary>Shows its object only if an expansion has been bought in the current mode.</summary>
public sealed class SetActiveBasedOnExpansion : Behaviour
{
    [Authored] private ExpansionData _requiredExpansion = null!;
    [Authored] private float _probabilityToSetActive = 1;

    /// <summary>Whether an object that isn't shown is destroyed instead of only disabled.</summary>
    [Authored] private bool _destroyObject;

    /// <summary>An object that this one replaces.</summary>
    [Authored] private GameObject? _deactivate;

    public ExpansionData RequiredExpansion => _requiredExpansion;

    protected override void OnCreate()
    {
        // The random number is drawn first, so that owning the expansion does not change the random numbers that follow.
        var isChosen = Random.Value < _probabilityToSetActive || _probabilityToSetActive >= 1;
        if (isChosen && _requiredExpansion.IsOwned)
        {
            if (_deactivate != null) _deactivate.SetActive(false);
            return;
        }
        GameObject.SetActive(false);
        if (_destroyObject) Destroy(GameObject);
    }
}
