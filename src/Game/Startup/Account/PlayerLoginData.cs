using System.Diagnostics.CodeAnalysis;

namespace Ruckus.Game;

/// <summary>The backend's answer to a log-in.</summary>
public sealed class PlayerLoginData
{
    public Player_Data player_data = new();
}

/// <summary>The player as the backend knows him; nobody, until it has told. A refresh overwrites what it holds.</summary>
[method: SetsRequiredMembers]
public sealed class Player_Data() : OwnRecord<AutoBattlerFormation>(new AutoBattlerFormation());
