namespace CornerOffice.Tower;

/// <summary>A prop that is fixed until something hits it hard.</summary>
public sealed class BecomeLoose : Behaviour
{
    /// <summary>The speed of a hit that loosens the prop, in units per second.</summary>
    public float threshold = 7;

    /// <summary>Objects that are shown once the prop is loose.</summary>
    public GameObject[] hiddenObjects = [];

    /// <summary>A joint that is connected to another body once the prop is loose.</summary>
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

    /// <summary>Does nothing, because a loose prop stays loose.</summary>
    public void Release() { }
}
