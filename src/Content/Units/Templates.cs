using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Everything that a match makes by name.</summary>
public static class Templates
{
    public static Prefabs Make(IEnumerable<Template>? heroes = null, IEnumerable<Template>? powerUps = null) => new()
    {
        Heroes = { heroes ?? HeroTemplates.All }, Gliders = { GliderTemplates.All }, LobbyPowers = { LobbyPowers.All },
        ActonItems = { ActionItems.All }, PowerUps = { powerUps ?? PowerUps.All }, Plants = { PlantTemplates.All },
        WeaponEffects = { Effects.All }, WeaponProjectiles = { Projectiles.All }, VisualEffects = { VisualEffects.All },
    };

    /// <summary>What a room makes on all its peers. Once in each process.</summary>
    public static void RegisterForRooms()
    {
        BitStreamCodecHelper.BitStreamCodecInit();
        Network.Register(
        [
            .. HeroTemplates.All, .. GliderTemplates.All, .. MinionTemplates.All, .. CampTemplates.All, .. Effects.All, PracticeDummy.Template,
            PowerUps.Box, PowerUps.SpecialBox, Effects.Tomahawk, .. PlantTemplates.All, PlantTemplates.MimiTower, .. AudienceTemplates.All,
        ]);
    }
}
