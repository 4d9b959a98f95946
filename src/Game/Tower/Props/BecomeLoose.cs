namespace CornerOffice.Tower;

/// <summary>A prop that stands fast until it is knocked hard.</summary>
public sealed class BecomeLoose : Behaviour
{
    public float threshold = 7;

    /// <summary>Shown once it is loose.</summary>
    public GameObject[] hiddenObjects = [];

    /// <summary>A joint that holds on to another body from then on.</summary>
    public ConfigurableJoint? joinedToJoint;
    public Rigidbody? switchJoinedToJointTo;

    private Rigidbody _rigidbody = null!;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        hiddenObjects.SetActive(false);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.RelativeVelocity.Magnitude <= threshold) return;
        if (_rigidbody.IsKinematic)
        {
            LoosenRigidbody();
            _rigidbody.Velocity = contact.RelativeVelocity / 2;
        }
        Destroy(this);
    }

    public void LoosenRigidbody()
    {
        _rigidbody.IsKinematic = false;
        hiddenObjects.SetActive(true);
        if (joinedToJoint != null) joinedToJoint.ConnectedBody = switchJoinedToJointTo;
    }

    /// <summary>Letting go of it changes nothing: what is loose stays loose.</summary>
    public void Release() { }
}
