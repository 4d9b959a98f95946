namespace CornerOffice.Tower;

/// <summary>A prop that is removed if it stands above a ladder.</summary>
public sealed class CannotBlockLadder : Behaviour
{
    /// <summary>Whether another object is activated when the prop is removed.</summary>
    [Authored] private bool _selectAlternative;

    /// <summary>The object that is activated instead of the prop.</summary>
    [Authored] private GameObject? _alternativeGO;

    public void DecideWhatToDoWithObject()
    {
        if (_selectAlternative && _alternativeGO != null) _alternativeGO.SetActive(true);
        Destroy(GameObject);
    }
}
