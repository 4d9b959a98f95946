namespace CornerOffice.Story;

/// <summary>A room of the credits. When it is switched on, it moves the camera there and gives the players its own moves.</summary>
public sealed class CreditsRoom : Behaviour
{
    private const float CameraHeight = 5;

    /// <summary>The moves of the room. If there are none, players keep theirs.</summary>
    [Authored] private CharacterMovementState[] _moves = [];

    protected override void OnBegin()
    {
        var view = Transform.Position.PlusY(CameraHeight);
        Log.Info($"Set new camera position {view}");
        CameraCreditsMovement.Instance.SetNewTarget(view);
        if (_moves.Length == 0) return;

        Log.Info($"layerManager.AllPlayers  {PlayerManager.PlayerCount}");
        foreach (var player in PlayerManager.AllPlayers)
        {
            player.Abilities.PrimaryMoveList?.ClearList();
            foreach (var move in _moves) player.Abilities.AddMoveToPrimaryMoveList(move);
            if (MoveUIManager.HasInstance) MoveUIManager.Instance.ResetSinglePlayersMoveListUI(player, startWithMoveUIPaused: false);
        }
    }
}
