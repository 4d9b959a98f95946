namespace CornerOffice.Engine;

/// <summary>Something outside the tree of objects that follows an object, as its body in the physics does.</summary>
internal interface IPoseFollower
{
    /// <summary>Called when the game has moved, turned or scaled the object or one above it.</summary>
    void OnPoseWritten();

    /// <summary>Called when the object, or one above it, got another parent.</summary>
    void OnParentChanged();
}

/// <summary>The position, rotation and scale of an object, and its children.</summary>
public class Transform : Component
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;

    // Whether the world values must be computed again, which happens when code asks for them. All transforms below a stale
    // one are stale, too.
    private bool _isStale = true;
    private Vector3 _position;
    private Quaternion _rotation;
    private Vector3 _scale;

    private readonly List<IPoseFollower> _followers = [];

    /// <summary>The number of followers of this object and of all objects below it.</summary>
    private int _followersBelow;

    public Transform? Parent { get; private set; }
    public ListView<Transform> Children => new(_children);
    public int ChildCount => _children.Count;
    public Transform Root => Parent is null ? this : Parent.Root;

    public Vector3 LocalPosition { get { Refresh(); return _localPosition; } set => Write(value, _localRotation, _localScale); }
    public Quaternion LocalRotation { get => _localRotation; set => Write(LocalPosition, value, _localScale); }
    public Vector3 LocalScale { get => _localScale; set => Write(LocalPosition, _localRotation, value); }
    public Vector3 LocalEulerAngles { get => LocalRotation.EulerAngles; set => LocalRotation = Quaternion.Euler(value); }

    public Vector3 Position
    {
        get { Refresh(); return _position; }
        set => LocalPosition = Parent is null ? value : Parent.InverseTransformPoint(value);
    }

    public Quaternion Rotation
    {
        get { Refresh(); return _rotation; }
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 EulerAngles { get => Rotation.EulerAngles; set => Rotation = Quaternion.Euler(value); }

    /// <summary>The scale in the world: the object's own scale, multiplied by the scales of all objects above it.</summary>
    public Vector3 LossyScale { get { Refresh(); return _scale; } }

    public Vector3 Right => Rotation * Vector3.Right;
    public Vector3 Up { get => Rotation * Vector3.Up; set => Rotation = Quaternion.FromToRotation(Vector3.Up, value); }
    public Vector3 Forward { get => Rotation * Vector3.Forward; set => Rotation = Quaternion.LookRotation(value); }

    public Matrix4x4 LocalToWorldMatrix { get { Refresh(); return Matrix4x4.TRS(_position, _rotation, _scale); } }
    public Matrix4x4 WorldToLocalMatrix => LocalToWorldMatrix.Inverse;

    /// <summary>The object's position among its parent's children, or among the objects without a parent in the scene.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? GameObject.Scene?.Roots.IndexOf(GameObject) ?? 0;
        set
        {
            if (Parent is not null) Reorder(Parent._children, this, value);
            else if (GameObject.Scene is { } scene) Reorder(scene.Roots, GameObject, value);
        }
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        if (Parent is null) Write(position, rotation, _localScale);
        else Write(Parent.InverseTransformPoint(position), Quaternion.Inverse(Parent.Rotation) * rotation, _localScale);
    }

    /// <summary>
    /// Gives the object another parent, or none. Its position, rotation and size in the world stay the same unless told otherwise.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorldPose = true)
    {
        if (ReferenceEquals(parent, Parent)) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this))
                throw new InvalidOperationException(
                    $"{Name} cannot become a child of {parent!.Name}, which is the same object or below it");

        var (position, rotation, scale) = (Position, Rotation, LossyScale);
        var before = Parent;
        CountFollowersAbove(-_followersBelow);
        Parent?._children.Remove(this);
        Parent = parent;
        Parent?._children.Add(this);
        CountFollowersAbove(_followersBelow);

        if (keepWorldPose)
        {
            _localPosition = parent is null ? position : parent.InverseTransformPoint(position);
            _localRotation = parent is null ? rotation : Quaternion.Inverse(parent.Rotation) * rotation;
            _localScale = parent is null ? scale : Divide(scale, parent.LossyScale);
        }
        GoStale();
        TellFollowersOfParent();
        if (keepWorldPose) OnPlaced(_localPosition);
        else TellFollowers();
        GameObject.OnParentChanged(before, parent);
    }

    public Vector3 TransformPoint(Vector3 local) => Position + Rotation * Vector3.Scale(local, LossyScale);
    public Vector3 InverseTransformPoint(Vector3 world) => Divide(Quaternion.Inverse(Rotation) * (world - Position), LossyScale);
    public Vector3 TransformDirection(Vector3 local) => Rotation * local;

    public void Rotate(Vector3 degrees) => LocalRotation *= Quaternion.Euler(degrees);
    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Quaternion.AngleAxis(degrees, axis);
        SetPositionAndRotation(point + turn * (Position - point), turn * Rotation);
    }

    public void LookAt(Vector3 point) => LookAt(point, Vector3.Up);
    public void LookAt(Vector3 point, Vector3 up) => Rotation = Quaternion.LookRotation(point - Position, up);

    public Transform GetChild(int index) => _children[index];

    /// <summary>
    /// Returns the first object below with this name, searched depth first. A path such as <c>Desk/Screen</c> works, too.
    /// </summary>
    public Transform? Find(string path)
    {
        var slash = path.IndexOf('/');
        if (slash >= 0) return Find(path[..slash])?.Find(path[(slash + 1)..]);
        foreach (var child in _children)
        {
            if (child.GameObject.Name == path) return child;
            if (child.Find(path) is { } found) return found;
        }
        return null;
    }

    /// <summary>Returns whether this object is below another one. Also true if both are the same object.</summary>
    public bool IsChildOf(Transform other)
    {
        for (var at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other)) return true;
        return false;
    }

    /// <summary>Adds a follower, which is told from now on when this object is moved.</summary>
    internal void AddFollower(IPoseFollower follower)
    {
        _followers.Add(follower);
        _followersBelow++;
        CountFollowersAbove(1);
    }

    internal void RemoveFollower(IPoseFollower follower)
    {
        if (!_followers.Remove(follower)) return;
        _followersBelow--;
        CountFollowersAbove(-1);
    }

    /// <summary>Moves the object without telling the physics, which calls this itself. The objects below move along.</summary>
    internal void SetPoseQuietly(Vector3 position, Quaternion rotation)
    {
        _localPosition = Parent is null ? position : Parent.InverseTransformPoint(position);
        _localRotation = Parent is null ? rotation : Quaternion.Inverse(Parent.Rotation) * rotation;
        GoStale();
    }

    internal void SetLocalQuietly(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (_localPosition, _localRotation, _localScale) = (position, rotation, scale);
        GoStale();
    }

    /// <summary>Gives a new object its parent, without starting its components.</summary>
    internal void HangQuietly(Transform parent)
    {
        Parent = parent;
        parent._children.Add(this);
    }

    internal void TakePlaceOf(Transform other)
    {
        SetLocalQuietly(other._localPosition, other._localRotation, other._localScale);
        Parent = other.Parent;
        if (Parent is not null) Parent._children[Parent._children.IndexOf(other)] = this;
        foreach (var child in other._children)
        {
            child.Parent = this;
            child.GoStale();
        }
        _children.AddRange(other._children);
        _followers.AddRange(other._followers);
        _followersBelow = other._followersBelow;
    }

    internal void Leave()
    {
        CountFollowersAbove(-_followersBelow);
        Parent?._children.Remove(this);
    }

    /// <summary>
    /// Returns the final local position, which a RectTransform computes from its parent's rectangle. Called before the pose is read, if
    /// it may have changed.
    /// </summary>
    private protected virtual Vector3 Settle(Vector3 local) => local;

    /// <summary>Called when the game has set the local position.</summary>
    private protected virtual void OnPlaced(Vector3 local) { }

    private void Write(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        (_localPosition, _localRotation, _localScale) = (position, rotation, scale);
        GoStale();
        TellFollowers();
        OnPlaced(position);
    }

    private protected void Refresh()
    {
        if (!_isStale) return;
        _isStale = false;
        Parent?.Refresh();
        _localPosition = Settle(_localPosition);
        if (Parent is null)
        {
            (_position, _rotation, _scale) = (_localPosition, _localRotation, _localScale);
            return;
        }
        _position = Parent._position + Parent._rotation * Vector3.Scale(_localPosition, Parent._scale);
        _rotation = Parent._rotation * _localRotation;
        _scale = Vector3.Scale(_localScale, Parent._scale);
    }

    private protected void GoStale()
    {
        if (_isStale) return;
        _isStale = true;
        foreach (var child in _children) child.GoStale();
    }

    private void TellFollowers()
    {
        if (_followersBelow == 0) return;
        for (var i = 0; i < _followers.Count; i++) _followers[i].OnPoseWritten();
        foreach (var child in _children) child.TellFollowers();
    }

    private void TellFollowersOfParent()
    {
        if (_followersBelow == 0) return;
        foreach (var follower in _followers.ToArray()) follower.OnParentChanged();
        foreach (var child in _children) child.TellFollowersOfParent();
    }

    private void CountFollowersAbove(int change)
    {
        if (change == 0) return;
        for (var above = Parent; above is not null; above = above.Parent) above._followersBelow += change;
    }

    /// <summary>Divides two vectors axis by axis. Where the divisor is 0, the result is 0.</summary>
    internal static Vector3 Divide(Vector3 v, Vector3 by) => new(Divide(v.X, by.X), Divide(v.Y, by.Y), Divide(v.Z, by.Z));
    private static float Divide(float value, float by) => by == 0 ? 0 : value / by;

    private static void Reorder<T>(List<T> list, T item, int index)
    {
        list.Remove(item);
        list.Insert(Mathf.Clamp(index, 0, list.Count), item);
    }
}
