namespace CornerOffice.Tower;

/// <summary>A chair that a character can sit on.</summary>
public class OfficeChair : Behaviour;
