namespace CornerOffice.Tower;

/// <summary>
/// Keeps heroes who exercise at the position where they began. With each repetition their feet slip a little, and after a hundred they
/// would be a step away.
/// </summary>
public sealed class ExerciseMat : Behaviour
{
    /// <summary>The greatest distance that a hero can have slipped. A hero who is further away has walked, or was pushed.</summary>
    private const float LongestSlip = 0.15f;

    private readonly Dictionary<CharacterMovement, Vector3> _places = [];

    protected override void OnBegin() => RequireComponent<PlayerMovementTrigger>().OnHeroUsedTriggerEvent += KeepInPlace;

    private void KeepInPlace(PlayerMovementTrigger spot, CharacterMovement hero)
    {
        var position = hero.Torso.WorldCenterOfMass;
        if (_places.TryGetValue(hero, out var place) && (place - position).WithY(0) is { Magnitude: <= LongestSlip } slip)
            hero.CharacterPhysics.TeleportPosition(slip, stopMotion: false);
        else _places[hero] = position;
    }
}
