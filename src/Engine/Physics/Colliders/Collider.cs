using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>A shape that other shapes collide with. A trigger only notices them and lets them pass.</summary>
public abstract class Collider : Behaviour, IPoseFollower
{
    [Authored] private bool _trigger;
    [Authored] private PhysicsMaterial? _material;

    private readonly List<Behaviour> _listeners = [];
    private readonly List<Collider> _ignored = [];
    private (int own, int body) _listenersAge = (-1, -1);

    // The body to which the shape is attached while the collider is enabled. If there is no body, as for a wall, the solver holds the
    // shape with a fixture: a body that no force moves.
    private Rigidbody? _body;
    private RigidBody? _fixture;
    private Vector3 _scale;
    private Place _placeInBody;

    public bool IsTrigger
    {
        get => _trigger;
        set
        {
            if (_trigger == value) return;
            _trigger = value;
            Leave();
            Settle();
        }
    }

    public PhysicsMaterial? Material
    {
        get => _material;
        set
        {
            _material = value;
            ReadMaterial();
        }
    }

    /// <summary>The nearest body on the object or one of its parents. Null if there is none, as for a wall.</summary>
    public Rigidbody? AttachedBody => Shape is null ? GetComponentInParent<Rigidbody>() : _body;

    public Bounds Bounds => FormIn(default, Quaternion.Identity).Bounds;

    internal ColliderShape? Shape { get; private set; }

    /// <summary>
    /// The behaviours that override callbacks for contacts or triggers, on the collider's object and on the object of its body.
    /// </summary>
    internal List<Behaviour> Listeners
    {
        get
        {
            var body = _body == null || _body.GameObject == GameObject ? null : _body.GameObject;
            var age = (GameObject.ComponentsAge, body?.ComponentsAge ?? 0);
            if (age == _listenersAge) return _listeners;

            _listenersAge = age;
            _listeners.Clear();
            AddListeners(GameObject);
            if (body is not null) AddListeners(body);
            return _listeners;
        }
    }

    /// <summary>Returns the point on or in the shape that is nearest to another point.</summary>
    public virtual Vector3 ClosestPoint(Vector3 point) => FormIn(default, Quaternion.Identity).ClosestPoint(point);

    protected override void OnEnable() => Settle();
    protected override void OnDisable() => Leave();

    protected override void OnDestroy()
    {
        Leave();
        while (_ignored.Count > 0) Physics.IgnoreCollision(this, _ignored[^1], false);
    }

    void IPoseFollower.OnPoseWritten()
    {
        if (_body != null)
        {
            if (_scale != Transform.LossyScale || _body.PlaceOf(Transform).DiffersFrom(_placeInBody)) _body.ReshapeLater();
            return;
        }
        if (_scale != Transform.LossyScale) ShapeFixture();
        _fixture!.Data.Position = Transform.Position.ToSolver();
        _fixture.Orientation = Transform.Rotation.ToSolver();
    }

    void IPoseFollower.OnParentChanged() => Settle();

    /// <summary>Attaches the shape to the body that it belongs to now, or to a fixture when there is none.</summary>
    internal void Settle()
    {
        if (!IsActiveAndEnabled) return;
        var body = FindBody();
        if (body != null) body.EnterWorld();
        if (Shape is not null && body == _body) return;

        Leave();
        _body = body;
        Shape = new ColliderShape(this);
        ReadMaterial();
        Transform.AddFollower(this);
        if (_body != null)
        {
            _body.Add(this);
            return;
        }
        ShapeFixture();
        _fixture = Physics.World.CreateFixture(Place.Of(Transform), Shape);
    }

    internal void Leave()
    {
        if (Shape is null) return;
        Transform.RemoveFollower(this);
        if (_fixture is null) _body!.Remove(this);
        else Physics.World.Remove(_fixture);
        (Shape, _fixture, _body) = (null, null, null);
    }

    internal bool Ignores(Collider other)
    {
        foreach (var ignored in _ignored)
            if (ReferenceEquals(ignored, other)) return true;
        return false;
    }

    internal void Ignore(Collider other, bool ignore)
    {
        if (!ignore) _ignored.Remove(other);
        else if (!Ignores(other)) _ignored.Add(other);
    }

    /// <summary>Returns the shape in the body's own space.</summary>
    internal ConvexShape ConvexShapeInBody(Rigidbody body)
    {
        _scale = Transform.LossyScale;
        _placeInBody = body.PlaceOf(Transform);
        return ConvexShapeAt(_placeInBody);
    }

    /// <summary>Returns the shape in the space of something with this position and rotation.</summary>
    internal ConvexShape FormIn(Vector3 position, Quaternion rotation) =>
        ConvexShapeAt(Place.Of(Transform).SeenFrom(new(position, rotation)));

    /// <summary>Returns the scaled shape, as if the collider's object were at a place.</summary>
    internal ConvexShape ConvexShapeAt(Place place) => CreateConvexShape(Transform.LossyScale).At(place);

    /// <summary>The box around the object's model, for colliders without a size of their own.</summary>
    private protected Bounds ModelBounds =>
        GetComponent<Model>() is { Parts.Count: > 0 } model ? model.LocalBounds : new(default, Vector3.One);

    /// <summary>Returns the shape in the object's own space.</summary>
    private protected abstract ConvexShape CreateConvexShape(Vector3 scale);

    /// <summary>Updates the shape after the collider's size has changed.</summary>
    private protected void OnFormChanged()
    {
        if (Shape is null) return;
        if (_body != null) _body.ReshapeLater();
        else ShapeFixture();
    }

    private void ShapeFixture()
    {
        _scale = Transform.LossyScale;
        Shape!.ConvexShape = ConvexShapeAt(Place.Zero);
    }

    private void ReadMaterial()
    {
        if (Shape is null) return;
        Shape.Friction = _material == null ? PhysicsMaterial.DefaultFriction : _material.friction;
        Shape.Bounciness = _material == null ? 0 : _material.bounciness;
    }

    private Rigidbody? FindBody()
    {
        for (var at = Transform; at is not null; at = at.Parent)
            if (at.GameObject.GetComponent<Rigidbody>() is { HoldsColliders: true } body) return body;
        return null;
    }

    private void AddListeners(GameObject on)
    {
        foreach (var component in on.Components)
            if (component is Behaviour behaviour && Callbacks.HasAny(behaviour, Callback.ContactBegin, Callback.TriggerExit))
                _listeners.Add(behaviour);
    }
}
