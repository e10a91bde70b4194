namespace Ruckus;

/// <summary>What a match is played for. Lobby, rooms and stored matches know its number: a new one comes last.</summary>
public enum GameModeType { casual, competitive, training, singlePlayer, custom, tournament, twitch, adventure, spectate, fakeCasual }
