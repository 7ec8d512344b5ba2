/*
 * Decides when one kind of rewarded video may be offered, by comparing two times on the
 * controller's TotalTime. Once the lockout has passed since LastActiveTime, CanOffer allows a new
 * offer time to be drawn; when that time comes, CanShow turns true. Moving LastActiveTime past the
 * offer time, as Reset does later, begins the next rest.
 */
using Engine;
using Template;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Game;

public partial class AdsController
{
    /// <summary>When one kind may be offered. It rests after each offer and each boost.</summary>
    public class Offer(Kind type, AdsController adsController, string placementTag)
    {
        private const float LatestSeconds = 8;

        private readonly MetaDataStorageRewardedVideo rvData = adsController.GameManager.GetRewardedVideoData(type);
        private double nextOfferTime;

        public Kind Type => type;

        /// <summary>When the last offer or boost ends, or ended.</summary>
        public double LastActiveTime { get; set; }

        public float OfferDuration => rvData.offerDuration;
        public float EffectDuration => rvData.duration;
        public float Multiplier => rvData.multiplier;

        /// <summary>
        /// Vehicles count as active while busy, the other kinds while their disc in activePowerups
        /// runs. OnOffer looks in powerupButtons instead.
        /// </summary>
        public bool Active => type switch
        {
            Kind.RecruitsCargo or Kind.Helicopter or Kind.CrateSoft => adsController.VehicleOf(type).Live is { Busy: true },
            Kind.ActivitySpeedup or Kind.ExpressCheckIn or Kind.DeploymentSpeedup => adsController.getPowerUpByType(type, adsController.activePowerups, out _).Live is { Active: true },
            _ => throw new ArgumentException("Wrong type"),
        };

        public bool OnOffer => !Active && Button.Live is { Active: true };
        /// <summary>
        /// With a lockout of 60 and a last end at 100, CanOffer holds from 160; if 165 is then
        /// drawn, it turns false and CanShow holds from 165.
        /// </summary>
        public bool CanShow => nextOfferTime >= LastActiveTime && nextOfferTime <= adsController.TotalTime;
        public bool CanOffer => LastActiveTime >= nextOfferTime && adsController.TotalTime - LastActiveTime >= rvData.lockout;

        private AdPowerUp? Button => adsController.getPowerUpByType(type, adsController.powerupButtons, out _).Live;

        public bool AdAvailable() => adsController.GameManager.CanShowVideoReward(placementTag);

        public void GenerateOfferTime() => nextOfferTime = adsController.TotalTime + Chance.Range(0, LatestSeconds);

        /// <summary>
        /// The last end is put one second earlier, so that the given time counts as drawn and still
        /// to be shown.
        /// </summary>
        public void SetOfferTime(double time) => (nextOfferTime, LastActiveTime) = (time, time - 1);

        public void ExtendOffer(float extraSeconds)
        {
            // The recorded end and the button's own countdown move together, or the rest would
            // start at the wrong moment.
            LastActiveTime += extraSeconds;
            if (Button.Live is { } button)
                button.ExtendTime(extraSeconds);
        }

        /// <summary>It rests from now on.</summary>
        public void Reset() => LastActiveTime = adsController.TotalTime;
    }
}
