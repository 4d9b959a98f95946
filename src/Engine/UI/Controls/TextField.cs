namespace CornerOffice.Engine;

/// <summary>One line that the player can write in, with any input method of the system.</summary>
public sealed class TextField : Selectable
{
    [Authored] private string _text = "";
    [Authored] private int _characterLimit;

    /// <summary>Raised after the player or the code has changed the words.</summary>
    public Action<string>? Changed;

    public string Value { get => _text; set => throw new NotImplementedException(); }

    /// <summary>The most characters it takes; 0 for any number.</summary>
    public int CharacterLimit { get => _characterLimit; set => _characterLimit = value; }

    /// <summary>Before which character the next one goes.</summary>
    public int CaretPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public bool IsSelected => throw new NotImplementedException();

    /// <summary>Changes the words and tells nobody.</summary>
    public void SetWithoutNotice(string text) => throw new NotImplementedException();
}
