/*
 * Plays a narration by handing each slide to the next panel in a ring, while the canvas group
 * fades in or out. StartWithNewNarrative resets the ring, and ShowNarrativeChoice serves both the
 * first slide and those that an answer leads to. EndNarrative hides the panel and fades the screen
 * out.
 */
namespace CornerOffice.Story;

/// <summary>Shows narrations over the scene, slide by slide.</summary>
public sealed class NarrationScreen : SingletonBehaviour<NarrationScreen>
{
    public CanvasGroup thisCanvasGroup = null!;

    /// <summary>The panels that show the slides in turn.</summary>
    public List<NarrationScreenProceduralSlide> proceduralNarrativeSlides = [];

    /// <summary>The web address that a choice can open. It may be empty.</summary>
    public string storePageAddress = "";

    private int _slideIndex = -1;
    private NarrationScreenProceduralSlide? _currentlyShownSlide;
    private IEnumerator? _fadeRoutine;

    public bool IsShowing { get; private set; }

    public void StartWithNewNarrative(NarrationObject narrativeObject)
    {
        _slideIndex = -1;
        ShowNarrativeChoice(narrativeObject);
    }

    public void ShowNarrativeChoice(NarrationObject narrativeObject)
    {
        SetShowing(shouldShow: true, forceState: false);
        HideSlide();
        // With two panels, the index runs from -1 to 0, 1 and 0 again. The list must not be empty,
        // or the remainder would divide by zero.
        _slideIndex = (_slideIndex + 1) % proceduralNarrativeSlides.Count;
        _currentlyShownSlide = proceduralNarrativeSlides[_slideIndex];
        _currentlyShownSlide.SetupWithObject(narrativeObject);
        _currentlyShownSlide.Show();
    }

    public void EndNarrative()
    {
        HideSlide();
        SetShowing(shouldShow: false, forceState: false);
    }

    public void SetShowing(bool shouldShow, bool forceState)
    {
        if (IsShowing == shouldShow && !forceState) return;
        IsShowing = shouldShow;
        // The action reads IsShowing when the fade ends, so it applies the state that holds then.
        var fade = MiscUtils.Fade(thisCanvasGroup, shouldShow ? 1 : 0, postFadeAction: () => thisCanvasGroup.SetUsable(IsShowing));
        StartRoutine(RoutineUtils.Assign(this, ref _fadeRoutine, fade));
    }

    private void HideSlide()
    {
        if (_currentlyShownSlide != null) _currentlyShownSlide.Hide();
    }
}
