namespace CornerOffice.Presentation;

/// <summary>A part of the HUD that has an element for every player. It is updated when players join or leave.</summary>
public abstract class PerPlayerHud<T> : SingletonBehaviour<T> where T : Component
{
    protected override void OnCreate()
    {
        base.OnCreate();
        PlayerManager.OnPlayersChangedEvent += AdjustForPlayers;
        AdjustForPlayers();
    }

    protected override void OnDestroy()
    {
        PlayerManager.OnPlayersChangedEvent -= AdjustForPlayers;
        base.OnDestroy();
    }

    public abstract void AdjustForPlayers();
}
