namespace CornerOffice.Story;

/// <summary>A panel of the intro. Its buttons lead to the next panel.</summary>
public sealed class StoryContinue : Behaviour
{
    public GameObject? nextStory;

    /// <summary>Whether the next panel asks for a name. The cursors then go to its text field instead of a button.</summary>
    [Authored] private bool _isYes;

    public void ContinueStory()
    {
        if (nextStory == null) return;
        nextStory.SetActive(true);
        PlayerUIController.AllPlayersFocus(
            _isYes ? nextStory.GetComponentInChildren<TextField>() : nextStory.GetComponentInChildren<Button>());
        GameObject.SetActive(false);
    }

    public void EndGame() => SceneController.LoadQuitScene();
}
