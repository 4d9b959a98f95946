namespace CornerOffice.Character;

/// <summary>Remembers when a limb last touched a floor or a wall.</summary>
public class GroundTouchTracker : Behaviour;
