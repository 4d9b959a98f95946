namespace CornerOffice.Story;

/// <summary>Words above a head, in a bubble as wide as they are. It stays upright and in view, however the speaker moves.</summary>
public sealed class SpeechBubble : Behaviour
{
    public enum SpeechBubbleStyle
    {
        None,
        Round,
        SquareJagged,
    }

    private const float LeastWidth = 1;
    private const float FollowRate = 12;

    public TextMesh text = null!;

    /// <summary>Seconds until it hides.</summary>
    [NotAuthored] public float time = 2;

    [NotAuthored] public Transform? followObject;

    /// <summary>From what it follows to its middle.</summary>
    [Authored] private Vector3 _offset = new(0, 1.2f, -0.8f);

    /// <summary>One solid, as high as the bubble; its width is set for each text.</summary>
    [Authored] private Model _bubbleRenderer = null!;

    [Authored] private float _padding = 0.5f;
    [Authored] private GameObject _triangleTail = null!;
    [Authored] private GameObject _jaggedTail = null!;

    private float _width;
    private bool _isRound = true;

    protected override void OnCreate() => GameObject.SetActive(false);

    protected override void OnLateFrame()
    {
        time -= Time.Delta;
        if (time <= 0) GameObject.SetActive(false);
        else Follow(FollowRate * Time.Delta);
    }

    /// <summary>Without a time it shows for as long as the words take to read. Without a style it keeps the last one.</summary>
    public void Talk(string words, SpeechBubbleStyle style, float timeToTalk)
    {
        text.Text = words;
        time = timeToTalk > 0 ? timeToTalk : words.Length * 0.1f + 1;
        if (style != SpeechBubbleStyle.None) _isRound = style == SpeechBubbleStyle.Round;
        _triangleTail.SetActive(_isRound);
        _jaggedTail.SetActive(!_isRound);
        SetMeshWidth(MathF.Max(text.Dimensions.X, LeastWidth));

        if (Camera.Main is { } camera && camera.Transform.Forward.WithY(0).Normalized is var ahead && ahead != Vector3.Zero)
            Transform.Rotation = Quaternion.LookRotation(ahead);
        Follow(1);
        GameObject.SetActive(true);
        RequireComponentInChildren<ScaleSpringBounce>().Bounce(0.8f, 10, 0.6f, 10);
    }

    /// <summary>Makes room for words of this width.</summary>
    public void SetMeshWidth(float width)
    {
        _width = width + _padding;
        var height = _bubbleRenderer.LocalBounds.Size.Y;

        // A solid's edges are no rounder than it is thick, so it is made thick and its object is flat.
        _bubbleRenderer.Parts = [new() { box = new(_width, height, height), edge = _isRound ? 0.45f * height : 0.02f }];
    }

    private void Follow(float part)
    {
        if (followObject != null) Transform.Position = Vector3.Lerp(Transform.Position, KeptInView(followObject.Position + _offset), part);
    }

    private Vector3 KeptInView(Vector3 place)
    {
        if (Camera.Main is not { } camera || LevelManager.MovingOnXZ) return place;
        var inView = camera.WorldToViewportPoint(place);
        if (inView.X is < 0 or > 1) return place;
        var left = camera.ViewportToWorldPoint(inView.WithX(0)).X + _width / 2;
        var right = camera.ViewportToWorldPoint(inView.WithX(1)).X - _width / 2;
        return left < right ? place.WithX(Mathf.Clamp(place.X, left, right)) : place;
    }
}
