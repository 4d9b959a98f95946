namespace CornerOffice.Abilities;

/// <content>Shortcuts to the archetypes by name.</content>
public sealed partial class OfficeArchitype
{
    [PerRun] private static OfficeArchitype[]? _allOfficeArchitypes;

    public static OfficeArchitype[] AllOfficeArchitypes => _allOfficeArchitypes ??= GetValues<OfficeArchitype>();

    public static OfficeArchitype AllMovesArchetype => Find("All Moves Archetype");
    public static OfficeArchitype BadSecretArchetype => Find("Bad Secret Archetype");
    public static OfficeArchitype BeefCake => Find("Beef Cake");
    public static OfficeArchitype CaffeineAddict => Find("Caffeine Addict");
    public static OfficeArchitype CityMapApplicant => Find("City Map Applicant");
    public static OfficeArchitype Conservative => Find("Conservative");
    public static OfficeArchitype Conspiracist => Find("Conspiracist");
    public static OfficeArchitype CreditsGuy => Find("Credits Guy");
    public static OfficeArchitype CustomArchetype => Find("Custom Archetype");
    public static OfficeArchitype Delegator => Find("Delegator");
    public static OfficeArchitype DisgracedCEO => Find("Disgraced CEO");
    public static OfficeArchitype DropOut => Find("Drop Out");
    public static OfficeArchitype EgoManiac => Find("Ego Maniac");
    public static OfficeArchitype Extrovert => Find("Extrovert");
    public static OfficeArchitype FeralChild => Find("Feral Child");
    public static OfficeArchitype FirstDay => Find("First Day");
    public static OfficeArchitype GymArchetype => Find("Gym Archetype");
    public static OfficeArchitype Handyman => Find("Handyman");
    public static OfficeArchitype InvestigativeReporter => Find("Investigative Reporter");
    public static OfficeArchitype Jogger => Find("Jogger");
    public static OfficeArchitype NightmareHelpless => Find("Nightmare Helpless");
    public static OfficeArchitype PHD => Find("PHD");
    public static OfficeArchitype Physicist => Find("Physicist");
    public static OfficeArchitype PhysicistTest => Find("Physicist Test");
    public static OfficeArchitype ProfessionalPacker => Find("ProfessionalPacker");
    public static OfficeArchitype Saitama => Find("Saitama");
    public static OfficeArchitype Slob => Find("Slob");
    public static OfficeArchitype Student => Find("Student");
    public static OfficeArchitype TaskDodger => Find("Task Dodger");
    public static OfficeArchitype TestingArchetype => Find("Testing Archetype");
    public static OfficeArchitype TestingArchetypeArena => Find("Testing Archetype Arena");
    public static OfficeArchitype TestingArchetypeHorizontal => Find("Testing Archetype Horizontal");
    public static OfficeArchitype TestingArchetypePhysicist => Find("Testing Archetype Physicist");
    public static OfficeArchitype TestingArchetypeRoroduzad => Find("Testing Archetype Roroduzad");
    public static OfficeArchitype TestingArchetypeRoroduzadWeak => Find("Testing Archetype Roroduzad Weak");
    public static OfficeArchitype TheTemp => Find("The Temp");
    public static OfficeArchitype Weeb => Find("Weeb");

    private static OfficeArchitype Find(string name) => GetValue<OfficeArchitype>(name);
}
