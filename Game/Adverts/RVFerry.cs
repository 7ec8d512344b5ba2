namespace Game
{
    /// <summary>Whoever is still aboard when the world changes stays there.</summary>
    public class RVFerry : RecruitCarrier
    {
        public override void Reset()
        {
            base.Reset();
            characterSpawner.Abort();
        }
    }
}

namespace Game.Demo
{
    /// <summary>The ferry of the base. It lands in every world.</summary>
    public class RVFerry : RecruitCarrier
    {
        /// <summary>Finds the gates of the new world.</summary>
        public void Restart() => characterSpawner.Setup();
    }
}
