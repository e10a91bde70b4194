using System.Numerics;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// Open places of the quarter between team A's base, the upper lane and the middle. <see cref="Fair"/> tells where they
/// come again. Each is kept free for what is fought over there.
/// </summary>
public static class Site
{
    /// <summary>The largest clearing: the guardian of the grove in a park, that of the gold in a cemetery.</summary>
    public static readonly Vector2 Heart = new(-35, 1);

    /// <summary>Small camps, one toward the own base and one toward the middle.</summary>
    public static readonly Vector2 NearCamp = new(-44, -22), FarCamp = new(-22.5f, 2);

    /// <summary>A third one, between the outer lane and the heart.</summary>
    public static readonly Vector2 SideCamp = new(-45.4f, 11.4f);

    /// <summary>A round plinth: the flag in a park, the portal in a cemetery.</summary>
    public static readonly Vector2 Plinth = new(-44, 25);

    /// <summary>On the way round the heart: power-up boxes in a park, whoever carries the bombs in a cemetery.</summary>
    public static readonly Vector2 NearGift = new(-31, -11), FarGift = new(-31, 17);

    /// <summary>On the street of heroes, which joins the middle with the corner where the outer lanes turn.</summary>
    public static readonly Vector2 HotGround = new(-12, 12), Fountain = new(-22, 22), Market = new(-38, 38);

    /// <summary>Between the hot ground and the fountain, where it is warm.</summary>
    public static readonly Vector2 Embers = new(-17, 17);

    /// <summary>Shallow water in a park.</summary>
    public static readonly Vector2 Pond = new(-12.8f, 1.6f);

    /// <summary>Green islands with thickets: in the way from the market to the lane, and outside of the lane's bend.</summary>
    public static readonly Vector2 MarketIsland = new(-49.5f, 49.5f), Bend = new(-65.8f, 65.8f);

    /// <summary>Behind the town hall, where heroes start and get well.</summary>
    public static readonly Vector2 Home = new(-63.6f, -63.6f);

    /// <summary>How far along both ways a town hall stands, and the place where an outer lane turns.</summary>
    public const float Corner = 57, Turning = 61;

    public const float HomeReach = 5, PondReach = 3.4f, FountainReach = 4.6f, HeartReach = 6, CampReach = 4, PlinthReach = 3.4f, GiftReach = 1.8f;

    public static readonly Vector2[] All = [Heart, NearCamp, FarCamp, SideCamp, Plinth, NearGift, FarGift];

    /// <summary>Team A lives where both ways go below 0.</summary>
    public static GameVars.GameTeam TeamOf(int side) => side < 0 ? GameVars.GameTeam.TeamA : GameVars.GameTeam.TeamB;
    public static int SideOf(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? -1 : 1;
}
