namespace CornerOffice.Presentation;

/// <summary>Lies hidden in something that can be taken, and then says over its taker's head what it was.</summary>
public sealed class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;
    private const float Margin = 0.15f;
    private static readonly Vector3 _placeOverTorso = new(0, 1.35f, -0.8f);

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    private CharacterMovement? _taker;

    protected override void OnLateFrame()
    {
        if (_taker != null) Transform.Position = KeepInPicture(_taker.Position + _placeOverTorso);
    }

    /// <summary>Leaves what it lies in, which is about to go.</summary>
    public void ShowOver(CharacterMovement taker)
    {
        _taker = taker;
        Transform.SetParent(null);
        Transform.Rotation = Quaternion.Identity;
        Transform.LocalScale = Vector3.One;
        StartRoutine(ShowAndLeave());
    }

    /// <summary>Its words leave a place for the name of the thing.</summary>
    public void ShowOver(CharacterMovement taker, string name)
    {
        _words.Text = string.Format(Texts.Get(_words.Text), name);
        ShowOver(taker);
    }

    /// <summary>Things often lie beside a wall, and the picture ends there.</summary>
    private Vector3 KeepInPicture(Vector3 place)
    {
        if (Camera.Main is not { } camera) return place;
        var depth = camera.WorldToViewportPoint(place).Z;
        var room = _words.Dimensions.X / 2 + Margin;
        var left = camera.ViewportToWorldPoint(new(0, 0.5f, depth)).X + room;
        var right = camera.ViewportToWorldPoint(new(1, 0.5f, depth)).X - room;
        return place.WithX(Mathf.Clamp(place.X, left, MathF.Max(left, right)));
    }

    private IEnumerator ShowAndLeave()
    {
        _reveal.SetVisible(true);
        yield return Wait.Seconds(SecondsToRead);
        _reveal.SetVisible(false);
        Destroy(GameObject, SecondsToLeave);
    }
}
