namespace CornerOffice.Presentation;

/// <summary>Lies hidden in something that can be taken, and then says over its taker's head what it was.</summary>
public sealed class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;
    private static readonly Vector3 _placeOverTorso = new(0, 1.35f, -0.8f);

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    private CharacterMovement? _taker;

    protected override void OnLateFrame()
    {
        if (_taker != null) Transform.Position = _taker.Position + _placeOverTorso;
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

    private IEnumerator ShowAndLeave()
    {
        _reveal.SetVisible(true);
        yield return Wait.Seconds(SecondsToRead);
        _reveal.SetVisible(false);
        Destroy(GameObject, SecondsToLeave);
    }
}
