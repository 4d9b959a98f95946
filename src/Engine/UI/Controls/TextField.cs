namespace CornerOffice.Engine;

/// <summary>A line of text that the player can edit, with any input method of the system. Its <see cref="Label"/> shows the text.</summary>
public sealed class TextField : Selectable
{
    private const float CaretWidth = 3;
    private const float BlinkSeconds = 0.5f;

    [Authored] private string _text = "";
    [Authored] private int _characterLimit;
    [Authored] private Call[] _changed = [];
    [Authored] private Text _label = null!;

    private Image? _caret;
    private Image? _underline;

    // The caret's position. At first it is behind the last character.
    private int _position = int.MaxValue;

    private bool _isMarked;

    // The text that an input method is still composing.
    private string _composed = "";
    private int _composedCaret;

    private float _movedAt;

    /// <summary>
    /// Called with the new text when the player or the code has changed it. The calls that are authored in content run first.
    /// </summary>
    public Action<string>? Changed;

    public string Value
    {
        get => _text;
        set
        {
            if (value == _text) return;
            SetWithoutNotice(value);
            foreach (var call in _changed) call.Invoke();
            Changed?.Invoke(_text);
        }
    }

    /// <summary>The most characters that the text can have, or 0 for any number.</summary>
    public int CharacterLimit { get => _characterLimit; set => _characterLimit = value; }

    /// <summary>The index of the character in front of which the next one is inserted.</summary>
    public int CaretPosition
    {
        get => Math.Min(_position, _text.Length);
        set => (_position, _movedAt, _isMarked) = (Mathf.Clamp(value, 0, _text.Length), Time.RealNow, false);
    }

    /// <summary>Whether an input method is composing text in this field.</summary>
    internal bool IsComposing => _composed.Length > 0;

    public bool IsSelected => EventSystem.Selected == GameObject;

    public Text Label { get => _label; set => _label = value; }

    /// <summary>Changes the text without calling <see cref="Changed"/>.</summary>
    public void SetWithoutNotice(string text)
    {
        _text = _characterLimit > 0 ? Shorten(text, _characterLimit) : text;
        CaretPosition = _position;
    }

    /// <summary>Selects the whole text, so that the next typed character replaces it.</summary>
    public void Mark()
    {
        CaretPosition = _text.Length;
        _isMarked = true;
    }

    protected override void OnBegin()
    {
        _label.IsPlain = true;
        _caret = AddLine("Caret");
        _underline = AddLine("Underline");
    }

    protected override void OnLateFrame()
    {
        _label.Value = _text.Insert(CaretPosition, _composed);
        var size = _label.FontSize;
        var isBlinking = (Time.RealNow - _movedAt) % (2 * BlinkSeconds) > BlinkSeconds;
        _caret!.Enabled = IsSelected && !isBlinking;
        _underline!.Enabled = IsSelected && _composed.Length > 0;
        var below = Vector2.Down * (size * 0.2f);
        var start = PlaceOf(CaretPosition) + below;
        Place(_underline, start, new(PlaceOf(CaretPosition + _composed.Length).X - start.X, CaretWidth));
        Place(_caret, PlaceOf(CaretPosition + _composedCaret) + below, new(CaretWidth, size * 1.15f));
        if (_isMarked && !IsComposing) ShadeAll(_underline, PlaceOf(0) + below, size * 1.15f);
        if (IsSelected) TextInput.Start(_label.RectTransform.ScreenRect);
    }

    private protected override void OnSelected(bool selected)
    {
        base.OnSelected(selected);
        Compose("", 0);
        TextInput.Typed -= Type;
        TextInput.Composing -= Compose;
        TextInput.KeyTyped -= Edit;
        if (!selected)
        {
            TextInput.Stop();
            return;
        }
        CaretPosition = _text.Length;
        TextInput.Typed += Type;
        TextInput.Composing += Compose;
        TextInput.KeyTyped += Edit;
    }

    private void Type(string typed)
    {
        if (!IsInteractable) return;
        Compose("", 0);

        // Spaces at the beginning are removed: they may come from the key that selected this field, and nobody sees them.
        if (_isMarked || CaretPosition == 0) typed = typed.TrimStart();
        if (typed.Length == 0) return;
        if (_isMarked) SetWithoutNotice("");
        var place = CaretPosition;
        if (_characterLimit > 0) typed = Shorten(typed, _characterLimit - _text.Length);
        Value = _text.Insert(place, typed);
        CaretPosition = place + typed.Length;
    }

    private void Compose(string composed, int caret) =>
        (_composed, _composedCaret) = (composed, caret < 0 ? composed.Length : Math.Min(caret, composed.Length));

    private void Edit(Key key)
    {
        if (IsComposing || !IsInteractable) return;
        switch (key)
        {
            case Key.Left: CaretPosition = Before(CaretPosition); break;
            case Key.Right: CaretPosition = After(CaretPosition); break;
            case Key.Home: CaretPosition = 0; break;
            case Key.End: CaretPosition = _text.Length; break;
            case Key.Backspace or Key.Delete when _isMarked: Remove(0, _text.Length); break;
            case Key.Backspace: Remove(Before(CaretPosition), CaretPosition); break;
            case Key.Delete: Remove(CaretPosition, After(CaretPosition)); break;
        }
    }

    private void Remove(int start, int end)
    {
        CaretPosition = start;
        Value = _text.Remove(start, end - start);
    }

    // Characters above U+FFFF are surrogate pairs, which take up two places in the text.
    private int Before(int place) => Math.Max(0, place - (place > 1 && char.IsLowSurrogate(_text[place - 1]) ? 2 : 1));
    private int After(int place) => Math.Min(_text.Length, place + (place < _text.Length && char.IsHighSurrogate(_text[place]) ? 2 : 1));

    private static string Shorten(string text, int limit)
    {
        if (text.Length <= limit) return text;
        return text[..(limit > 0 && char.IsHighSurrogate(text[limit - 1]) ? limit - 1 : limit)];
    }

    private Vector2 PlaceOf(int character) => _label.TopLeft + _label.Layout.PlaceOf(character);

    private Image AddLine(string name)
    {
        var line = new GameObject(name).AddComponent<Image>();
        line.Transform.SetParent(_label.Transform, keepWorldPose: false);
        line.RectTransform.Pivot = Vector2.Zero;
        line.BlocksPointer = false;
        return line;
    }

    private void ShadeAll(Image shade, Vector2 place, float height)
    {
        var words = _label.WordsRect;
        Place(shade, new(words.XMin, place.Y), new(words.Width, height));
        shade.Color = _label.Color.WithAlpha(0.25f);
        shade.Enabled = IsSelected;
    }

    private void Place(Image line, Vector2 place, Vector2 size)
    {
        line.Color = _label.Color;
        line.RectTransform.LocalPosition = place;
        line.RectTransform.SizeDelta = size;
    }
}
