using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace CornerOffice.Engine;

/// <summary>A shape that others bump into, or, as a trigger, one that only notices them.</summary>
public abstract class Collider : Behaviour, IPoseFollower
{
    [Authored] private bool _trigger;
    [Authored] private PhysicsMaterial? _material;

    private readonly List<Behaviour> _listeners = [];
    private readonly List<Collider> _ignored = [];
    private (int own, int body) _listenersAge = (-1, -1);

    // Where the shape hangs while the collider runs: on a body, or on a fixture of its own.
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

    /// <summary>The body that the shape belongs to: the nearest upward, or none for a part of the building.</summary>
    public Rigidbody? AttachedBody => Shape is null ? GetComponentInParent<Rigidbody>() : _body;

    public Bounds Bounds => FormIn(default, Quaternion.Identity).Bounds;

    internal ColliderShape? Shape { get; private set; }

    /// <summary>Those with an interest in contacts or triggers: on the collider's object, and on its body's.</summary>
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

    /// <summary>The nearest point on or in the shape; the point itself when it lies inside.</summary>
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

    /// <summary>Hangs the shape on the body to which it belongs now; without one, on a fixture.</summary>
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

    /// <summary>The shape as seen from the body's own origin.</summary>
    internal ConvexShape ConvexShapeInBody(Rigidbody body)
    {
        _scale = Transform.LossyScale;
        _placeInBody = body.PlaceOf(Transform);
        return ConvexShapeAt(_placeInBody);
    }

    /// <summary>The shape as seen from a place in the world.</summary>
    internal ConvexShape FormIn(Vector3 position, Quaternion rotation) =>
        ConvexShapeAt(Place.Of(Transform).SeenFrom(new(position, rotation)));

    /// <summary>The shape, scaled, with the collider's object at a place.</summary>
    internal ConvexShape ConvexShapeAt(Place place) => CreateConvexShape(Transform.LossyScale).At(place);

    /// <summary>What a collider without a size takes for its own: the box around the object's model.</summary>
    private protected Bounds ModelBounds =>
        GetComponent<Model>() is { Parts.Count: > 0 } model ? model.LocalBounds : new(default, Vector3.One);

    /// <summary>The shape around the object's own origin.</summary>
    private protected abstract ConvexShape CreateConvexShape(Vector3 scale);

    /// <summary>After its size changed.</summary>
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
