namespace CornerOffice.Presentation;

/// <summary>Destroys its object when another object is destroyed or disabled.</summary>
public sealed class DestroyWithOtherObject : Behaviour
{
    [Authored] private GameObject? _otherObject;

    protected override void OnFrame()
    {
        if (_otherObject == null || !_otherObject.ActiveInHierarchy) Destroy(GameObject);
    }

    public void SetOtherObject(GameObject otherObject) => _otherObject = otherObject;
}
