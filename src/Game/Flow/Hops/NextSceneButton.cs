/*
 * Loads a chosen scene after a click or a submit: both only set a flag and play the sound, and the
 * next frame update clears the flag and loads, so repeated presses before it cause one load.
 */
namespace CornerOffice.Flow;

public sealed class NextSceneButton : Behaviour, ISubmitHandler, IPointerClickHandler
{
    /// <summary>The scene to load. Despite its name, this can be any scene.</summary>
    [Authored] private SceneReference? _openWorldScene;
    [Authored] private EffectSoundBank? _sound;

    private bool _hasClicked;

    protected override void OnFrame()
    {
        if (!_hasClicked) return;
        _hasClicked = false;
        SceneController.LoadScene(_openWorldScene);
    }

    public void OnSubmit() => MouseSubmit();
    public void OnPointerClick(PointerEvent pointer) => MouseSubmit();

    public void MouseSubmit()
    {
        _hasClicked = true;
        _sound.Play(Transform.Position);
    }
}
