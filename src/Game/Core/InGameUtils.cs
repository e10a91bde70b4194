using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The one way to the match interface, which may be missing.</summary>
public static class InGameUtils
{
    static InGameGUI? gui;

    /// <summary>Where an automatic battle shows the bars of its units. It has no other part of the match interface.</summary>
    public static Element? BattleBars { get; set; }

    public static void RegisterInGameGUI(InGameGUI? newGui) => gui = newGui;
    public static InGameGUI? GetInGameGUI() => gui.OrNull();

    // ---- whose something is; who only watches sees each team in its own colour

    public static Colour GetHealthbarColor(GameVars.GameTeam team, bool own) => GameVars.spectateMode
        ? OfTeam(team, GameVars.teamA_HealthBarColor_Spectator, GameVars.teamB_HealthBarColor_Spectator)
        : own ? GameVars.teamMy_HealthBarColor : team == GameVars.gameTeam ? GameVars.teamAlly_HealthBarColor : GameVars.teamEnemy_HealthBarColor;

    /// <summary>On the map, and around faces.</summary>
    public static Colour GetIconColor(GameVars.GameTeam team, bool own) => GameVars.spectateMode
        ? OfTeam(team, GameVars.teamA_MiniMapColor_Spectator, GameVars.teamB_MiniMapColor_Spectator)
        : own ? GameVars.teamMy_MiniMapColor : team == GameVars.gameTeam ? GameVars.teamAlly_MiniMapColor : GameVars.teamEnemy_MiniMapColor;

    public static Colour GetNPCIconColor(GameVars.GameTeam team) =>
        team == GameVars.GameTeam.TeamNeutral ? GameVars.teamNPCNeutral_MiniMapColor : GetIconColor(team, own: false);

    public static Colour GetFlagColor(GameVars.GameTeam holder) =>
        holder == GameVars.GameTeam.undefined ? Colour.White : GetHealthbarColor(holder, own: false);

    /// <summary>For what does friends good and enemies harm.</summary>
    public static Colour GetGoodOrBadColor(GameVars.GameTeam team, bool own) =>
        own ? Colour.White : team == GameVars.gameTeam ? GameVars.teamAlly_GoodColor : GameVars.teamEnemy_BadColor;

    public static Colour GetKillNotifColorColor(GameVars.GameTeam team, bool own) =>
        own && !GameVars.spectateMode ? GameVars.myKillColor : GetIconColor(team, own: false);

    /// <summary>The own team is always on the left, and team A for who only watches.</summary>
    public static Colour GetTeamColorForSide(bool isLeft) => GameVars.spectateMode
        ? isLeft ? GameVars.teamA_MiniMapColor_Spectator : GameVars.teamB_MiniMapColor_Spectator
        : isLeft ? GameVars.teamAlly_MiniMapColor : GameVars.teamEnemy_MiniMapColor;

    /// <summary>What heals, on the map and above it.</summary>
    public static Colour GetHealIconColor() => GameVars.healColor;

    static Colour OfTeam(GameVars.GameTeam team, Colour teamA, Colour teamB) => team switch
    {
        GameVars.GameTeam.TeamA => teamA,
        GameVars.GameTeam.TeamB => teamB,
        _ => Colour.White,
    };

    /// <summary>The layer for a unit's bar: the own hero's lies in front.</summary>
    public static Element? GetHPBarHolder(GameVars.GameTeam team, bool own) =>
        (own ? GetInGameGUI()?.HealthbarsHolder4Me : GetInGameGUI()?.HealthbarsHolder) ?? BattleBars.OrNull();

    /// <summary>The layer for a unit's minimap icon: buildings lie below minions, those below heroes.</summary>
    public static Element? GetMapIconsHolder(ObjectActor actor, GameVars.GameTeam team, bool own) => GetInGameGUI() is not { } shown ? null
        : own ? shown.Minimap.OwnIconHolder : actor.IsHero() ? shown.Minimap.ActorIconsHolder4Heroes : actor.IsBuilding()
            ? shown.Minimap.ActorIconsHolder4Tower : shown.Minimap.ActorIconsHolder4Minion;

    public static Element? GetMapHealIconsHolder() => GetInGameGUI()?.Minimap.HealIconsHolder;

    /// <summary>Everybody sees the own base at the lower left.</summary>
    public static float GetMapAngleForTeam(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA || GameVars.spectateMode ? 0 : 180;

    /// <summary>By health and plain blows alone.</summary>
    public static bool WillIWinTheFight(ObjectActor me, ObjectActor enemy) => me.GetBasicDps() / enemy.health > enemy.GetBasicDps() / me.health;

    /// <summary>Against the hero that is being attacked; without one there is nothing to lose.</summary>
    public static bool WillIWinTheFight(ObjectActor? actor) =>
        actor is not HeroInfo hero || hero.AttackTarget2?.Parent?.Get<HeroInfo>() is not { } enemy || WillIWinTheFight(hero, enemy);

    /// <summary>What a unit is called on the screen.</summary>
    public static string NameOf(ObjectActor actor) =>
        actor is HeroInfo hero && actor.IsHero() ? NameOf(actor.objectName, hero.heroType, actor.isMyHero())
            : Localization.Localize($"unit_{actor.typeCategory}") is { Length: > 0 } unit ? char.ToUpperInvariant(unit[0]) + unit[1..] : "";

    /// <summary>Bots that are merely numbered go by the name of their hero.</summary>
    public static string NameOf(string name, GameVars.TypeOfHero hero, bool own) =>
        own && !GameVars.spectateMode ? Localization.Localize("you") : name.StartsWith("BOT-") ? Localization.Localize($"hero_{hero}") : name;

    /// <summary>Where a power-up flies to: in front of the camera, at its slot.</summary>
    public static Vector3? GetPowerUpSlotInWorld() =>
        GetInGameGUI()?.Controls.PowerUpSlot is { } slot && Camera.Main is { } camera ? camera.FromScreen(slot.ToScreen(slot.Area.Centre), 10) : null;

    /// <summary>Where coins fly to: in front of the camera, at the shop.</summary>
    public static Vector3? GetShopButtonInWorld() =>
        GetInGameGUI() is { } shown && Camera.Main is { } camera ? camera.FromScreen(shown.goldLabel.ScreenPosition, 10) : null;
}
