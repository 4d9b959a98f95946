namespace CornerOffice.Framework;

/// <summary>The colours of a name tag that an authoring tool shows on an object.</summary>
public enum GameObjectLabelIcon
{
    Gray,
    Blue,
    Teal,
    Green,
    Yellow,
    Orange,
    Red,
    Purple,
}

/// <summary>The marks that an authoring tool shows on an object: circles and diamonds in eight colours.</summary>
public enum GameObjectShapeIcon
{
    CircleGray,
    CircleBlue,
    CircleTeal,
    CircleGreen,
    CircleYellow,
    CircleOrange,
    CircleRed,
    CirclePurple,
    DiamondGray,
    DiamondBlue,
    DiamondTeal,
    DiamondGreen,
    DiamondYellow,
    DiamondOrange,
    DiamondRed,
    DiamondPurple,
}

/// <content>
/// How an authoring tool shows an object. These methods are for code that is shared with such a tool. In the game they do nothing.
/// </content>
public static partial class GameObjectExtensions
{
    /// <summary>Returns false, because objects can only be selected in an authoring tool.</summary>
    public static bool IsSelectedInHierarchy(this GameObject gameObject) => false;

    public static void ClearIcon(this GameObject gameObject) { }
    public static void SetIcon(this GameObject gameObject, Texture icon) { }
    public static void SetIcon(this GameObject gameObject, Sprite icon) { }
    public static void SetIcon(this GameObject gameObject, GameObjectLabelIcon icon) { }
    public static void SetIcon(this GameObject gameObject, GameObjectShapeIcon icon) { }

    public static void ReorderComponents(this GameObject gameObject) { }
    public static void ReorderComponents(this GameObject gameObject, Comparison<Component> comparison) { }
    public static void ReorderComponents(this GameObject gameObject, Type[] priorities, Comparison<Component>? comparison = null) { }
}
