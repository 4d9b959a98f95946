using System.Runtime.InteropServices;

namespace CornerOffice.Engine;

/// <summary>Where particles appear, and in which direction they fly.</summary>
public enum EmissionShape
{
    /// <summary>Particles start at the object's position. They fly in its forward direction, spread by the angle.</summary>
    Cone,

    /// <summary>Particles start anywhere in a sphere, and fly away from its middle.</summary>
    Sphere,

    /// <summary>Particles start anywhere in a box, and fly in the object's forward direction.</summary>
    Box,
}

/// <summary>Draws many small short-lived dots or streaks: sparks, dust, smoke, rain.</summary>
public sealed class ParticleSystem : Renderer
{
    [Authored] private EmissionShape _shape;
    [Authored] private Vector3 _shapeScale = Vector3.One;

    /// <summary>The largest angle in degrees between a particle's direction and the object's forward, for a cone.</summary>
    [Authored] private float _angle = 25;

    /// <summary>New particles per second.</summary>
    [Authored] private float _rate = 10;

    /// <summary>Particles that appear at once when the system starts to play.</summary>
    [Authored] private int _burst;

    [Authored] private float _duration = 1;
    [Authored] private bool _loop = true;
    [Authored] private bool _playOnStart = true;

    /// <summary>The shortest and the longest lifetime of a particle, in seconds.</summary>
    [Authored] private Vector2 _lifetime = Vector2.One;

    /// <summary>The lowest and the highest speed of a new particle, in units per second.</summary>
    [Authored] private Vector2 _speed = Vector2.One;

    /// <summary>The smallest and the largest radius of a new particle in units, or the width of its streak.</summary>
    [Authored] private Vector2 _size = new(0.1f, 0.1f);

    /// <summary>The factor by which a particle's size has changed at the end of its lifetime.</summary>
    [Authored] private float _endSize = 1;

    /// <summary>The downward acceleration in units per second squared. Negative values let particles rise.</summary>
    [Authored] private float _gravity;

    /// <summary>
    /// How fast particles slow down. In each frame, they lose this share of their speed, multiplied by the length of the frame in
    /// seconds.
    /// </summary>
    [Authored] private float _drag;

    /// <summary>The length of a streak divided by the particle's speed, in seconds. With 0, particles are drawn as dots.</summary>
    [Authored] private float _stretch;

    [Authored] private Color _startColor = Color.White;

    /// <summary>The colour by which a particle's own colour is multiplied at the end of its lifetime.</summary>
    [Authored] private Color _endColor = Color.White.WithAlpha(0);

    [Authored] private bool _glows;

    private readonly List<Particle> _particles = [];
    private float _playedFor;
    private float _due;
    private bool _isPlaying;

    // Random numbers of its own. If particles used the game's, graphics would change what happens in the game.
    private Chance _chance;

    private struct Particle
    {
        public Vector3 Position;
        public Vector3 Velocity;
        public float Age;
        public float Lifetime;
        public float Size;
        public Color Color;
    }

    /// <summary>
    /// True after <see cref="Play()"/> until <see cref="Stop"/> is called. Without a loop, it also becomes false once the duration is
    /// over and all particles are gone.
    /// </summary>
    public bool IsPlaying => _isPlaying;

    public int ParticleCount => _particles.Count;

    /// <summary>Whether new particles appear by themselves while the system plays.</summary>
    public bool Emission { get; set; } = true;

    /// <summary>The colour of new particles. Existing ones keep theirs.</summary>
    public Color StartColor { get => _startColor; set => _startColor = value; }

    /// <summary>The size of the box or sphere in which particles appear.</summary>
    public Vector3 ShapeScale { get => _shapeScale; set => _shapeScale = value; }

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(Transform.Position, _shapeScale);
            foreach (var particle in _particles)
                bounds.Encapsulate(new Bounds(particle.Position, Vector3.One * particle.Size * MathF.Max(1, _endSize)));
            return bounds;
        }
    }

    public void Play()
    {
        (_isPlaying, _playedFor, _due) = (true, 0, 0);
        if (Emission) Emit(_burst);
    }

    /// <summary>Stops new particles from appearing. Existing ones stay until the end of their lifetime.</summary>
    public void Stop() => _isPlaying = false;

    public void Clear() => _particles.Clear();

    /// <summary>Creates particles at once.</summary>
    public void Emit(int count) => Emit(Transform.Position, Transform.Rotation, count);

    /// <summary>Creates particles as if the object had this position and rotation.</summary>
    public void Emit(Vector3 position, Quaternion rotation, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (offset, direction) = NextStart();
            _particles.Add(new()
            {
                Position = position + rotation * offset,
                Velocity = rotation * direction * Between(_speed),
                Lifetime = Between(_lifetime),
                Size = Between(_size),
                Color = _startColor,
            });
        }
    }

    protected override void OnCreate() => _chance = new(InstanceId);

    protected override void OnBegin()
    {
        if (_playOnStart) Play();
    }

    protected override void OnLateFrame()
    {
        if (_isPlaying) Play(Time.Delta);
        Move(Time.Delta);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    internal override void Draw(FrameData frame)
    {
        if (_particles.Count == 0 || !frame.Sees(Bounds)) return;
        var effects = frame.Effects;
        effects.Begin(Transform.Position);
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(_particles))
        {
            var age = particle.Age / particle.Lifetime;
            var color = Color.Lerp(particle.Color, particle.Color * _endColor, age);
            var size = particle.Size * Mathf.Lerp(1, _endSize, age);
            if (_stretch > 0) effects.Streak(particle.Position, particle.Velocity * _stretch, size, color, _glows);
            else effects.Dot(particle.Position, size, color, _glows);
        }
    }

    private void Play(float seconds)
    {
        _playedFor += seconds;
        if (!_loop && _playedFor >= _duration)
        {
            _isPlaying = _particles.Count > 0;
            return;
        }
        if (!Emission) return;
        _due += _rate * seconds;
        var count = (int)_due;
        _due -= count;
        Emit(count);
    }

    private void Move(float seconds)
    {
        var kept = 0;
        var particles = CollectionsMarshal.AsSpan(_particles);
        foreach (ref var particle in particles)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime) continue;
            particle.Velocity += Vector3.Down * (_gravity * seconds);
            particle.Velocity *= MathF.Max(0, 1 - _drag * seconds);
            particle.Position += particle.Velocity * seconds;
            particles[kept++] = particle;
        }
        CollectionsMarshal.SetCount(_particles, kept);
    }

    /// <summary>Returns where a new particle appears and in which direction it flies, both in the object's own space.</summary>
    private (Vector3 offset, Vector3 direction) NextStart()
    {
        var inBox = new Vector3(_chance.Next() - 0.5f, _chance.Next() - 0.5f, _chance.Next() - 0.5f);
        if (_shape == EmissionShape.Box) return (Vector3.Scale(inBox, _shapeScale), Vector3.Forward);
        if (_shape == EmissionShape.Sphere)
        {
            var direction = inBox.Normalized;
            return (Vector3.Scale(direction, _shapeScale) * (_chance.Next() / 2), direction);
        }
        var tilt = Quaternion.AngleAxis(_angle * MathF.Sqrt(_chance.Next()), Vector3.Right);
        return (Vector3.Zero, Quaternion.AngleAxis(360 * _chance.Next(), Vector3.Forward) * tilt * Vector3.Forward);
    }

    private float Between(Vector2 range) => Mathf.Lerp(range.X, range.Y, _chance.Next());

    /// <summary>A small random number generator.</summary>
    private struct Chance(int seed)
    {
        private uint _state = (uint)seed * 2654435769 | 1;

        public float Next()
        {
            _state ^= _state << 13;
            _state ^= _state >> 17;
            _state ^= _state << 5;
            return (_state >> 8) / (float)(1 << 24);
        }
    }
}
