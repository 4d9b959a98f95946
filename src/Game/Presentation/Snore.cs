namespace CornerOffice.Presentation;

/// <summary>Letters that rise from somebody who sleeps at work, until that somebody is woken.</summary>
public sealed class Snore : Behaviour
{
    private const float Breath = 3;

    private static readonly Vector3 _mouth = new(0.12f, 0.22f, -0.15f);
    private static readonly Vector3 _way = new(0.3f, 0.8f, 0);

    [Authored] private TextMesh[] _letters = [];

    private CharacterMovement _sleeper = null!;
    private bool _hasSlept;

    protected override void OnCreate() => _sleeper = RequireComponentInParent<CharacterMovement>();

    protected override void OnLateFrame()
    {
        var isAsleep = _sleeper.IsBusyWorking();
        if (_hasSlept && !isAsleep) GameObject.SetActive(false);
        _hasSlept |= isAsleep;
        for (var i = 0; i < _letters.Length; i++) Place(_letters[i], (Time.Now / Breath + (float)i / _letters.Length) % 1);
    }

    /// <summary>From the mouth, at 0, to where a dream ends, at 1.</summary>
    private void Place(TextMesh letter, float age)
    {
        var sway = Vector3.Right * (MathF.Sin(age * 9) * 0.05f);
        letter.Transform.Position = _sleeper.Head.Transform.Position + _mouth + _way * age + sway;
        letter.Transform.Rotation = Quaternion.Identity;
        letter.Color = letter.Color.WithAlpha(_hasSlept ? MathF.Sin(age * MathF.PI) : 0);
    }
}
