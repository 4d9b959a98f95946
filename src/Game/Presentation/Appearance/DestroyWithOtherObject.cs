namespace CornerOffice.Presentation;

/// <summary>Removes its object when another one is gone or switched off.</summary>
public sealed class DestroyWithOtherObject : Behaviour
{
    [Authored] private GameObject? _otherObject;

    protected override void OnFrame()
    {
        if (_otherObject == null || !_otherObject.ActiveInHierarchy) Destroy(GameObject);
    }

    public void SetOtherObject(GameObject otherObject) => _otherObject = otherObject;
}
