using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace CornerOffice.Engine;

/// <summary>A contact between two shapes, from the first physics step in which they touch to the last.</summary>
internal sealed class Touch
{
    private const float SlowestBounce = 1;

    // The solver's record of the contact. The solver reuses its records, so this one is valid only while it still has the same key.
    private Arbiter _record = null!;
    private ArbiterKey _key;
    private ContactPoint _first;
    private Vector3 _approach;
    private Vector3 _impulse;

    // Whether one of the bodies is continuous (see Rigidbody.IsContinuous). The solver slows such a body down before it reaches the other.
    private bool _isForeseen;

    public ColliderShape A { get; private set; } = null!;
    public ColliderShape B { get; private set; } = null!;

    /// <summary>Whether behaviours were told that the contact has begun.</summary>
    public bool IsTold { get; set; }

    public (ulong, ulong) Pair => ColliderShape.PairOf(A, B);
    public bool Lasts => !_record.Handle.IsZero && _record.Handle.Data.Key == _key;
    public bool IsAwake => _record.Body1.IsActive || _record.Body2.IsActive;
    public bool IsHeard => A.Collider.Listeners.Count + B.Collider.Listeners.Count > 0;

    /// <summary>Begins the contact, before the solver has computed the hit.</summary>
    public void Begin(Arbiter record)
    {
        _record = record;
        _key = record.Handle.Data.Key;
        A = FindShape(record.Body1, _key.Key1);
        B = FindShape(record.Body2, _key.Key2);
        IsTold = false;
        _impulse = default;
        var (sweptA, sweptB) = (A.Collider.AttachedBody?.VelocityBeforeStep, B.Collider.AttachedBody?.VelocityBeforeStep);
        _isForeseen = sweptA is not null || sweptB is not null;
        _approach = (sweptA ?? record.Body1.Velocity.ToEngine()) - (sweptB ?? record.Body2.Velocity.ToEngine());
        ref var data = ref record.Handle.Data;
        _first = PointOf(data.Contact0);
        WriteSurface();
    }

    /// <summary>Forgets the shapes. While this object waits to be used again, it must not keep a whole scene in memory.</summary>
    public void End() => (A, B, _record) = (null!, null!, null!);

    /// <summary>
    /// Prepares a step: sets friction and bounciness, and forgets the impulses of the last step. Without this, the solver would use the
    /// higher friction, and would ignore later changes of friction and bounciness.
    /// </summary>
    public void WriteSurface()
    {
        ref var data = ref _record.Handle.Data;
        data.Friction = IsRising(A) || IsRising(B) ? 0 : MathF.Min(A.Friction, B.Friction);
        data.Restitution = MathF.Max(A.Bounciness, B.Bounciness);
        _impulse = default;
    }

    /// <summary>
    /// Makes a continuous body bounce (see <see cref="Rigidbody.IsContinuous"/>). Call this after the first step of the contact. The solver
    /// slows such a body down before it reaches the other, and then finds too little speed for a bounce.
    /// </summary>
    public void MakeUpForBounce()
    {
        var bounciness = MathF.Max(A.Bounciness, B.Bounciness);
        var closing = Vector3.Dot(_approach, _first.Normal);
        if (!_isForeseen || bounciness <= 0 || closing < SlowestBounce || !Lasts) return;

        var (a, b, normal) = (_record.Body1, _record.Body2, _first.Normal);
        var missing = Vector3.Dot((a.Velocity - b.Velocity).ToEngine(), normal) + bounciness * closing;
        var (givesA, givesB) = (GiveOf(a), GiveOf(b));
        if (missing <= 0 || givesA + givesB <= 0) return;
        var impulse = normal * (missing / (givesA + givesB));
        if (givesA > 0) a.Velocity -= (impulse * givesA).ToSolver();
        if (givesB > 0) b.Velocity += (impulse * givesB).ToSolver();

        static float GiveOf(RigidBody body) => body.MotionType == MotionType.Dynamic ? 1 / body.Mass : 0;
    }

    /// <summary>Ends the contact, so that the solver no longer keeps the shapes apart.</summary>
    public void Part(Jitter2.World solver) => solver.Remove(_record);

    /// <summary>
    /// Adds the impulses of a substep to those of the step. Call this after each substep, because the next one overwrites the solver's
    /// values.
    /// </summary>
    public void AddImpulse()
    {
        ref var data = ref _record.Handle.Data;
        if ((data.UsageMask & ContactData.MaskContact0) != 0) AddImpulse(data.Contact0);
        if ((data.UsageMask & ContactData.MaskContact1) != 0) AddImpulse(data.Contact1);
        if ((data.UsageMask & ContactData.MaskContact2) != 0) AddImpulse(data.Contact2);
        if ((data.UsageMask & ContactData.MaskContact3) != 0) AddImpulse(data.Contact3);
    }

    /// <summary>Fills in a contact from the view of one side.</summary>
    public void Describe(Contact contact, bool toB)
    {
        (contact.Own, contact.Other) = toB ? (B.Collider, A.Collider) : (A.Collider, B.Collider);
        var side = toB ? 1 : -1;
        contact.Impulse = _impulse * side;
        contact.RelativeVelocity = _approach * side;
        contact.PointList.Clear();
        if (Lasts) AddPoints(contact.PointList, side);
        if (contact.PointList.Count == 0) contact.PointList.Add(new(_first.Point, _first.Normal * side));
    }

    private void AddPoints(List<ContactPoint> points, float side)
    {
        ref var data = ref _record.Handle.Data;
        if ((data.UsageMask & ContactData.MaskContact0) != 0) Add(data.Contact0);
        if ((data.UsageMask & ContactData.MaskContact1) != 0) Add(data.Contact1);
        if ((data.UsageMask & ContactData.MaskContact2) != 0) Add(data.Contact2);
        if ((data.UsageMask & ContactData.MaskContact3) != 0) Add(data.Contact3);

        void Add(in ContactData.Contact contact)
        {
            var point = PointOf(contact);
            points.Add(point with { Normal = point.Normal * side });
        }
    }

    /// <summary>
    /// Returns whether a shape's body rises past others, and so has no friction (see <see cref="Rigidbody.RisesPastLayers"/>).
    /// </summary>
    private static bool IsRising(ColliderShape shape) => shape.Collider.AttachedBody is { RisesPastLayers: not 0 };

    private void AddImpulse(in ContactData.Contact contact) =>
        _impulse += (contact.Normal * contact.Impulse + contact.Tangent1 * contact.TangentImpulse1
            + contact.Tangent2 * contact.TangentImpulse2).ToEngine();

    private ContactPoint PointOf(in ContactData.Contact contact) =>
        new((_record.Body1.Position + contact.RelativePosition1).ToEngine(), contact.Normal.ToEngine());

    private static ColliderShape FindShape(RigidBody body, ulong id)
    {
        foreach (var shape in body.Shapes)
            if (shape.ShapeId == id) return (ColliderShape)shape;
        throw new InvalidOperationException("A contact belongs to no collider");
    }
}
