namespace CornerOffice.Presentation;

/// <summary>
/// Tells players what they have picked up. It is hidden in the item at first, and then appears over the hero who takes the item. It stays
/// there, above the notes that are already there.
/// </summary>
public sealed class PickUpNote : Behaviour
{
    private const float SecondsToRead = 2.2f;
    private const float SecondsToLeave = 0.5f;

    /// <summary>The gap between two notes, as a share of the view's height.</summary>
    private const float GapShare = 0.006f;

    /// <summary>The upper edge of the room for notes, as a share of the view's height. The HUD is above it.</summary>
    private const float Top = 0.93f;

    /// <summary>The position of the words above the hero's torso. It is higher than the prompts of doors and chests.</summary>
    private static readonly Vector3 _placeOverTorso = new(0, 1.7f, -0.8f);

    [Authored] private WorldSpaceSpringReveal _reveal = null!;
    [Authored] private TextMesh _words = null!;

    /// <summary>Shows the words over a hero. The note leaves the item that it was in, which may be destroyed now.</summary>
    public void ShowOver(CharacterMovement taker)
    {
        if (Camera.Main is not { } camera) return;
        var note = RequireComponent<FloatingNote>();
        var place = taker.Unit.SeenPosition + _placeOverTorso;
        var seenAt = camera.WorldToViewportPoint(place).WithY(FindRoom(note.FindAreaAt(place, camera)));
        note.LeaveAt(camera.ViewportToWorldPoint(seenAt), camera);
        StartRoutine(ShowAndLeave());
    }

    /// <summary>Shows the words over a hero, with {0} replaced by the name or the amount of the item.</summary>
    public void ShowOver(CharacterMovement taker, string nameOrAmount)
    {
        _words.Text = string.Format(Texts.Get(_words.Text), nameOrAmount);
        ShowOver(taker);
    }

    /// <summary>Returns the lowest free height above other texts, or the highest one below them if the HUD is in the way.</summary>
    private static float FindRoom(Rect area)
    {
        var above = area;
        while (FindCovered(above) is { } text) above.Y = text.YMax + GapShare;
        if (above.YMax <= Top) return above.Y;
        area.Y = MathF.Min(area.Y, Top - area.Height);
        while (FindCovered(area) is { } text) area.Y = text.YMin - GapShare - area.Height;
        return area.Y;
    }

    /// <summary>Returns the area of a note or of a boss's bar that a note would cover. Notes that are leaving don't count.</summary>
    private static Rect? FindCovered(Rect area)
    {
        foreach (var note in FloatingNote.Shown)
            if (!note.IsLeaving && note.AreaInView.Overlaps(area)) return note.AreaInView;
        foreach (var notice in KeptInSight.Shown)
            if (notice.Transform is RectTransform && notice.AreaInView.Overlaps(area)) return notice.AreaInView;
        return null;
    }

    private IEnumerator ShowAndLeave()
    {
        _reveal.SetVisible(true);
        yield return Wait.Seconds(SecondsToRead);
        _reveal.SetVisible(false);
        Destroy(GameObject, SecondsToLeave);
    }
}
