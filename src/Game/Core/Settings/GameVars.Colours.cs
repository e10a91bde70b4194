using Ruckus.Engine;

namespace Ruckus.Game;

static partial class GameVars
{
    public static readonly Colour heroOverlayBackgroundColor = new(1, 1, 0, 0.25f);

    public static readonly Colour teamA_HealthBarColor = 0xEF6EAA, teamB_HealthBarColor = 0x3284FE, teamMy_HealthBarColor = 0x3AB54A;
    public static readonly Colour teamAlly_HealthBarColor = 0x00BFF3, teamEnemy_HealthBarColor = 0xEA3C3C;
    public static readonly Colour teamA_HealthBarColor_Spectator = 0x009BEE, teamB_HealthBarColor_Spectator = 0xEC509A;

    public static readonly Colour teamA_MiniMapColor = 0xEF6EAA, teamB_MiniMapColor = 0x3284FE, teamNeutral_MiniMapColor = 0xB2B2B2;
    public static readonly Colour teamNPCNeutral_MiniMapColor = 0xFFB000, teamMy_MiniMapColor = 0x3AB54A;
    public static readonly Colour teamAlly_MiniMapColor = 0x00AEF3, teamEnemy_MiniMapColor = 0xF06EAA;
    public static readonly Colour teamA_MiniMapColor_Spectator = 0x009BEE, teamB_MiniMapColor_Spectator = 0xEC509A;

    public static readonly Colour myKillColor = 0xC6A255, healColor = 0x00FF00, teamAlly_GoodColor = 0x00FF00, teamEnemy_BadColor = 0xFF0000;
}
