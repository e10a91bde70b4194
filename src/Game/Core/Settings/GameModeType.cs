namespace Ruckus.Game;

public enum GameModeType { casual, competitive, training, singlePlayer, custom, tournament, twitch, adventure, spectate, fakeCasual }
