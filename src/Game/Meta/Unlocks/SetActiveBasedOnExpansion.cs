namespace CornerOffice.Meta;

/// <summary>An object that is there only when the mode has an expansion.</summary>
public sealed class SetActiveBasedOnExpansion : Behaviour
{
    [Authored] private ExpansionData _requiredExpansion = null!;
    [Authored] private float _probabilityToSetActive = 1;

    /// <summary>Whether it is destroyed when it is not wanted, rather than deactivated.</summary>
    [Authored] private bool _destroyObject;

    /// <summary>What it takes the place of.</summary>
    [Authored] private GameObject? _deactivate;

    protected override void OnCreate()
    {
        // Drawn first, so that owning the expansion does not shift the random numbers of everything after it.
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
