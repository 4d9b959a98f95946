namespace CornerOffice.Story;

/// <summary>Moves a label up, line by line, until it does not cover older ones.</summary>
public sealed class StackedLabel : Behaviour
{
    private const float Gap = 0.4f;
    private const float LinesPerSecond = 10;

    [Authored] private float _lineHeight = 0.34f;

    /// <summary>The visible labels, the oldest first.</summary>
    [PerRun] private static readonly List<StackedLabel> _shown = [];

    private TextMesh _label = null!;
    private float _lowestRise;
    private int _line;

    protected override void OnCreate()
    {
        _label = RequireComponent<TextMesh>();
        _lowestRise = _label.Rise;
    }

    protected override void OnEnable() => _shown.Add(this);

    protected override void OnFrame()
    {
        _line = 0;
        while (IsLineTaken()) _line++;
        _label.Rise = Mathf.MoveTowards(_label.Rise, _lowestRise + _line * _lineHeight, LinesPerSecond * _lineHeight * Time.Delta);
    }

    protected override void OnDisable() => _shown.Remove(this);

    private bool IsLineTaken()
    {
        foreach (var older in _shown)
        {
            if (older == this) break;
            var clearDistance = (_label.Dimensions.X + older._label.Dimensions.X) / 2 + Gap;
            if (older._line == _line && MathF.Abs(older.Transform.Position.X - Transform.Position.X) < clearDistance) return true;
        }
        return false;
    }
}
