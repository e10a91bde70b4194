using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player leaves and a bot plays on; he returns and gets his hero back.</summary>
public partial class HeroInfo
{
    public void changeOwner(Player player)
    {
        Network.ForgetCalls(View, nameof(changeViewID)); // a bad line may change hands many times
        View.Call(nameof(changeViewID), To.OthersKept, View.Id, player);
        View.Owner = player;
        ResetAllTargetSetup(); // who plays him now has other plans
        Vkf.takeOwner();
        Log.Info($"changeOwner to: {player.Id}");
    }

    [Remote(From.Server)]
    public void changeViewID(int viewID, Player player)
    {
        View.Owner = player;
        isBot = player == Player.Server;
        ForgetOrders();
        Log.Info($"changeOwner to: {player.Id}");
        UpdateHealthBarColor();
        UpdateHealthBarSize();
        MarkAsBOT();
        ClientRoomCommunicator.Instance.OrNull()?.Notice(this);
    }

    /// <summary>He stands where he is and notices nobody, for trials.</summary>
    public void setDummyMode()
    {
        sensor?.SetActive(false);
        AttackTarget2 = null;
        objectState = ObjectState.stay;
        updateState();
    }

    /// <summary>Tells a newcomer what he has missed, such as a minion that has come out of the ground, and of what rank it is.</summary>
    public override void TellStanding(Player newcomer)
    {
        if (this.IsMinionAny())
        {
            View.Call(nameof(UpdateMinionRank), newcomer, level);
            View.Call(nameof(HandleSpeedChanged), newcomer, Speed.Value);
        }
        base.TellStanding(newcomer);
        View.Call(nameof(UpdateYCord), newcomer, (short)(desiredPosition.Y * 256));
        foreach (var pair in weapons.OfType<CompositeWeapon>())
            View.Call(nameof(ShowForm), newcomer, pair.GUIicon, pair.activeWeaponIndex);
        foreach (var ability in weapons)
        {
            if (ability != null && ability.IsWeaponSecondaryActivation())
                View.Call(nameof(AwaitSecondPress), newcomer, ability.GUIicon);
            if (ability is WeaponWithDedicatedEffect { IsAtWork: true })
                View.Call(nameof(TakeUpEffect), newcomer, ability.GUIicon, ability.currentCooldownTime);
            if (ability != null && ability is { GUIicon: > 0, isPowerUp: false, weaponLevel: > 1 })
                View.Call(nameof(NotifyWeaponUpgrade), newcomer, ability.GUIicon, ability.weaponLevel);
        }
        if (isVeiled)
            View.Call(nameof(setInvisibility), newcomer, gameTeam, false);
        if (this.IsHero())
            TellAttributes(newcomer);
        if (Vkf.iceHallEffect is { IceEffectActive: true })
            View.Call(nameof(ActivateIceHall), newcomer, true);
    }

    [Remote(From.Server)] public void AwaitSecondPress(int slot) => Slot(slot)?.AwaitSecondPress();
    [Remote(From.Server)] public void TakeUpEffect(int slot, float passed) => (Slot(slot) as WeaponWithDedicatedEffect)?.TakeUp(passed);

    /// <summary>Friends of the house see who plays the hero now.</summary>
    void MarkAsBOT() => healthBarController.OrNull()?.MarkBot();
}
