using System.Text.RegularExpressions;

namespace CornerOffice.Presentation;

/// <summary>
/// Decides whose keys or buttons a text shows. <c>&lt;button=Use&gt;</c> shows those of all players, unless
/// <see cref="autoAssignToFirstPlayer"/> or <see cref="SetOverridePlayerInput"/> chooses one player. The component can also replace
/// single sprites in the text. If no text is set, the one on this object is used.
/// </summary>
public sealed partial class TextMeshSpriteSheetSwitcher : Behaviour
{
    public sealed class SpriteIndexSwap
    {
        /// <summary>The index of the sprite to replace among all sprites in the text, from 0.</summary>
        public int indexOfSpriteTagToSwitch;

        public EControl control;
        public bool HideOnSomePlatforms;
        public EControllerType PlatformsHiddenOn;
    }

    public Text? TextToSwitch;
    public TextMesh? TextMeshToSwitch;
    public SpriteIndexSwap[] SpriteTagsToSwap = [];

    /// <summary>
    /// Whether the text is for the first player who can use menus. If false, <c>&lt;button=Use&gt;</c> shows the controls of all players,
    /// and replaced sprites show those of the main player. <see cref="SetOverridePlayerInput"/> overrides both.
    /// </summary>
    public bool autoAssignToFirstPlayer;

    private PlayerInput? _overridePlayerInput;
    private PlayerControlSet? _overrideControlSet;

    /// <summary>
    /// Whether this component can subscribe to a player's events. Objects that were never active don't get <see cref="OnDestroy"/>, so
    /// they would stay subscribed and keep their scene in memory.
    /// </summary>
    private bool _mayListen;

    /// <summary>The original text, before its sprites were replaced.</summary>
    private string _source = "";

    /// <summary>The text after its sprites were replaced.</summary>
    private string _written = "";

    private PlayerInput? AddressedInput
    {
        get
        {
            if (_overridePlayerInput != null) return _overridePlayerInput;
            return (autoAssignToFirstPlayer ? PlayerInput.GetFirstNonDisabledPlayer() : PlayerManager.Main)?.Input;
        }
    }

    protected override void OnBegin()
    {
        RefreshForController();
        PlayerInput.OnMainPlayerControllerTypeChanged += OnAnyControllerChanged;
        PlayerManager.OnPlayersChangedEvent += RefreshForController;
        _mayListen = true;
        Follow(_overridePlayerInput);
    }

    protected override void OnDestroy()
    {
        PlayerInput.OnMainPlayerControllerTypeChanged -= OnAnyControllerChanged;
        PlayerManager.OnPlayersChangedEvent -= RefreshForController;
        Follow(null);
    }

    /// <summary>Returns the markup that shows a control's key or button in a text.</summary>
    public static string GetControlSprite(EControl control, EControllerType type, PlayerControlSet? controlSet = null)
    {
        var settings = GameSettings.InputSettings;
        var spriteId = settings.GetSpriteIdForControlAndControllerType(control, type, controlSet);
        return settings.GetSpriteAssetForControllerType(type).GetMark(spriteId);
    }

    public static string GetControlSpriteForCurrentController(EControl control, PlayerControlSet? controlSet = null) =>
        GetControlSprite(control, PlayerManager.Main?.Input.CurrentControllerType ?? PlayerInput.LastControllerType, controlSet);

    public static string GetNullSprite() => "";

    public void SetOverridePlayerInput(PlayerInput? input)
    {
        Follow(input);
        SetOverrideControlSet(input != null ? input.ControlSet : null);
    }

    public void SetOverrideControlSet(PlayerControlSet? controlSet)
    {
        _overrideControlSet = controlSet;
        RefreshForController();
    }

    public void RefreshForController() => OnControllerChanged(AddressedInput?.CurrentControllerType ?? PlayerInput.LastControllerType);

    public void OnControllerChanged(EControllerType type)
    {
        if (TextToSwitch == null && TextMeshToSwitch == null)
        {
            TextToSwitch = GetComponent<Text>();
            TextMeshToSwitch = GetComponent<TextMesh>();
        }
        var player = _overrideControlSet ?? (autoAssignToFirstPlayer ? AddressedInput?.ControlSet : null);
        if (TextToSwitch != null) TextToSwitch.Player = player;
        if (TextMeshToSwitch != null) TextMeshToSwitch.Player = player;
        if (SpriteTagsToSwap.Length > 0) SwapSpriteTags(type);
    }

    private void OnAnyControllerChanged(EControllerType type) => RefreshForController();

    private void Follow(PlayerInput? input)
    {
        if (_overridePlayerInput is not null) _overridePlayerInput.OnControllerTypeChanged -= OnAnyControllerChanged;
        _overridePlayerInput = input;
        if (input is not null && _mayListen) input.OnControllerTypeChanged += OnAnyControllerChanged;
    }

    private void SwapSpriteTags(EControllerType type)
    {
        var shown = TextMeshToSwitch != null ? TextMeshToSwitch.Text : TextToSwitch?.Value ?? "";
        if (shown != _written) _source = shown;
        var index = 0;
        _written = SpriteTag().Replace(Texts.Get(_source), tag => Swap(index++, type) ?? tag.Value);
        if (TextToSwitch != null) TextToSwitch.Value = _written;
        if (TextMeshToSwitch != null) TextMeshToSwitch.Text = _written;
    }

    /// <summary>Returns the markup that replaces a sprite, or null if the sprite stays.</summary>
    private string? Swap(int index, EControllerType type)
    {
        if (Array.Find(SpriteTagsToSwap, entry => entry.indexOfSpriteTagToSwitch == index) is not { } swap) return null;
        var isHidden = swap.HideOnSomePlatforms && (swap.PlatformsHiddenOn & type) != 0;
        return isHidden ? GetNullSprite() : GetControlSprite(swap.control, type, _overrideControlSet ?? AddressedInput?.ControlSet);
    }

    [GeneratedRegex("(<sprite.[^(><.)]+>)")]
    private static partial Regex SpriteTag();
}
