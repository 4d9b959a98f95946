namespace CornerOffice.Presentation;

/// <summary>
/// Tells players what they have picked up. It is hidden in the item at first, and then appears over the hero who takes the item.
/// </summary>
public sealed class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;

    /// <summary>The position of the words above the hero's torso. It is higher than the prompts of doors and chests.</summary>
    private static readonly Vector3 _placeOverTorso = new(0, 1.7f, -0.8f);

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    /// <summary>Shows the words over a hero. The note leaves the item that it was in, which may be destroyed now.</summary>
    public void ShowOver(CharacterMovement taker)
    {
        RequireComponent<FloatingNote>().LeaveAt(taker.Unit.SeenPosition + _placeOverTorso);
        StartRoutine(ShowAndLeave());
    }

    /// <summary>Shows the words over a hero, with {0} replaced by the name or the amount of the item.</summary>
    public void ShowOver(CharacterMovement taker, string nameOrAmount)
    {
        _words.Text = string.Format(Texts.Get(_words.Text), nameOrAmount);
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
