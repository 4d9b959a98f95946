namespace CornerOffice.Tower;

/// <summary>A prop that is taken away where a ladder comes up under it.</summary>
public sealed class CannotBlockLadder : Behaviour
{
    [Authored] private bool _selectAlternative;

    /// <summary>Switched on in its place.</summary>
    [Authored] private GameObject? _alternativeGO;

    public void DecideWhatToDoWithObject()
    {
        if (_selectAlternative && _alternativeGO != null) _alternativeGO.SetActive(true);
        Destroy(GameObject);
    }
}
