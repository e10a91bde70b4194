using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a bot does: it gives its hero the orders that a player would give.</summary>
public sealed class BotAIOutput(HeroInfo info)
{
    public void UseWeaponOnTarget(WeaponType type, Transform target) => Use(type, target, target.Position);
    public void UseWeaponOnGround(WeaponType type, Vector3 position) => Use(type, ArenaMap.Ground.Transform, position);

    /// <summary>A weapon that fires at once has fired when it is chosen; the others wait for a tap.</summary>
    void Use(WeaponType type, Transform tapped, Vector3 position)
    {
        var slot = AIUtil.WeaponTypeToInt(type);
        info.weaponActivateSmartcast(slot, smartcast: false);
        if (info.weapons[slot] is { immediately: false } weapon && weapon != null)
            info.SetActionTarget(tapped, position, GameVars.ClickState.stay);
    }

    public void LevelUpWeapon(WeaponType type) => info.weapons[AIUtil.WeaponTypeToInt(type)].OrNull()?.incrementLevel();

    public void WalkToRandomizedPoint(Vector3 position, float variationMin, float variationMax) =>
        WalkToPoint(AIUtil.GetRandomWalkPoint(position, variationMin, variationMax));

    /// <summary>An ability that still waits for its tap is put away first, or it would fall on the place.</summary>
    public void WalkToPoint(Vector3 position)
    {
        if (info.currentWeapon is { GUIicon: not 0 } && !info.Vkf.InAttack)
            info.weaponActivateSmartcast(0, smartcast: false);
        (info.AttackTarget2, info.autoAttack) = (null, false);
        info.SetActionTarget(ArenaMap.Ground.Transform, position, GameVars.ClickState.stay);
    }

    /// <summary>Posts a sticker in the match chat.</summary>
    public void SendMessageToAll(BotChatBridge.ChatType mood, float delay) =>
        AISession.GetInstance()?.Manager.ChatBridge?.SendChat(info.playerID, mood, delay);
}
