namespace Ruckus.Game;

/// <summary>Armour for as many enemy heroes as stand around a tower.</summary>
public sealed class TowerProtectionController(Action<float, int> updateBonus, float[] bonusPerLevel)
{
    public float ArmorBonus { get; private set; }

    public void HeroListUpdate(int heroCount)
    {
        ArmorBonus = heroCount < 1 ? 0 : bonusPerLevel[Math.Min(heroCount, bonusPerLevel.Length) - 1];
        updateBonus(ArmorBonus, heroCount);
    }

    public void SetTowerDead() => HeroListUpdate(0);
}
