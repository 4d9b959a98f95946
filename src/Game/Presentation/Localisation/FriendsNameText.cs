namespace CornerOffice.Presentation;

/// <summary>
/// Shows a character's name at the character's feet. Unless <see cref="SetName"/> sets a name, it is the one that the player typed for the
/// friend who referred the hero to the company. The name disappears after the first living player's hero has been on the same storey for
/// long enough to read it.
/// </summary>
public sealed class FriendsNameText : Behaviour
{
    private const float StoreyHeight = FloorHolder.StoreyHeight;
    private const float LowestReader = -1;
    private const float SecondsAfterDeath = 0.2f;
    private const float GroundProbeRadius = 0.1f;
    private const float GroundProbeLength = 10;

    /// <summary>The height above the body's middle at which the search for the ground begins. A body that lies there is partly in it.</summary>
    private const float GroundProbeRise = 0.4f;

    private const float Depth = -0.1f;

    public string friendNameText = "";

    /// <summary>Seconds until the name disappears. They only pass while the first living player's hero is on the same storey.</summary>
    [Authored] private float _displayTime = 7;
    [Authored] private bool _disappearWhenDead = true;

    /// <summary>The character to which the name belongs. If it is null, the character among this object's parents is used.</summary>
    [Authored] private CharacterMovement? _character;

    [Authored] private SpriteRenderer? _arrowSprite;

    private float _counter;
    private float? _deathTime;
    private bool _hasSetName;

    protected override void OnCreate()
    {
        if (_character == null) _character = GetComponentInParent<CharacterMovement>();
        SetPosition();
    }

    protected override void OnBegin()
    {
        friendNameText = GameSaveDataController.GetLevelData(LevelManager.Level)?.FriendsName ?? "";
        var name = friendNameText == "" ? PlayerPrefs.GetString("friendName") : friendNameText;
        if (!_hasSetName && !string.IsNullOrEmpty(name)) Write(name);
    }

    protected override void OnLateFrame()
    {
        if (HasReader()) _counter += Time.Delta;
        if (_disappearWhenDead && _character != null && !_character.Unit.Health.IsAlive) _deathTime ??= Time.Now;
        if (_counter >= _displayTime || Time.Now - _deathTime > SecondsAfterDeath) GameObject.SetActive(false);
        SetPosition();
    }

    public void SetName(string newName)
    {
        _hasSetName = true;
        Write(newName);
        GameObject.SetActive(true);
    }

    public void Hide()
    {
        GameObject.SetActive(false);
        if (_arrowSprite != null) _arrowSprite.GameObject.SetActive(false);
        Enabled = false;
    }

    /// <summary>
    /// Moves the name one unit below the body, but not into the ground. If the character stands farther back than the name, the name is
    /// also moved sideways, so that it appears directly below the character on screen.
    /// </summary>
    public void SetPosition()
    {
        if (_character == null) return;
        var center = _character.Torso.SeenCenterOfMass;
        var y = center.Y - 1;
        var above = center + Vector3.Up * GroundProbeRise;
        if (Physics.SphereCast(above, GroundProbeRadius, Vector3.Down, out var ground, GroundProbeLength, LayerMasks.Ground))
            y = Mathf.Max(y, ground.Point.Y);
        var x = CameraManager.HasInstance ? CameraManager.Instance.FindXInLine(center, Depth) : center.X;
        Transform.Position = new(x, y, Depth);
    }

    private bool HasReader() => UnitManager.HasInstance && UnitManager.Instance.GetLeadingHero() is { } hero
        && hero.Position.Y - Transform.Position.Y is > LowestReader and < StoreyHeight;

    private void Write(string name)
    {
        var label = RequireComponentInChildren<TextMesh>();
        label.IsPlain = true;
        label.Text = name.ToUpperInvariant();
    }
}
